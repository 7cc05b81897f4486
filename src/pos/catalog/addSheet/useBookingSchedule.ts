/*
 * Keeps a chosen day, session and visible month in step with two reads from the back end. The
 * availability is read again whenever the day changes while `enabled` is set, and the disabled
 * days are read per month while the calendar is open. Late responses to older reads are dropped.
 * The session id is derived on each render, so it always belongs to an available session or is
 * null.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { monthGrid, monthOf } from '@/lib/time/monthGrid';
import { setLoader } from '@/pos/data/busyLayer';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { todayYmd } from '@/pos/passes/passRules';
import { fetchBookingAvailability, fetchBookingCalendar } from './bookingRequests';

/** Reads the free days and sessions for a booking, and holds the cashier's choice. Set `enabled` to start the first read. */
export function useBookingSchedule({ id, booking_sessions }: PosCatalogProduct, enabled: boolean) {
  const [date, setDate] = useState(() => todayYmd());
  const [month, setMonth] = useState(monthOf(date));
  const [isOpen, setOpen] = useState(false);
  const [checking, setChecking] = useState(false);
  // Until the first response, the day counts as free and the product's own active sessions are
  // shown.
  const [availability, setAvailability] = useState(() => ({
    date_available: true,
    sessions: (booking_sessions ?? []).filter(({ status }) => Number(status) === 1),
    couldNotCheck: false,
  }));
  const [pickedId, pickSession] = useState<number>();
  const [disabledDays, setDisabledDays] = useState<string[]>([]);

  const latestCheck = useRef(0);
  const check = useCallback(async () => {
    const checkNumber = ++latestCheck.current;
    setChecking(true);
    const response = await fetchBookingAvailability(id, date);
    // If check 1 answers after check 2 has started, 1 no longer equals 2 and its result is
    // ignored. `checking` then stays true until the latest check ends.
    if (checkNumber !== latestCheck.current) return;
    setAvailability(response);
    setChecking(false);
  }, [id, date]);
  useEffect(() => {
    if (enabled) check();
  }, [enabled, check]);

  useEffect(() => {
    if (!isOpen) return;
    let isCurrent = true;
    // The cleanup clears `isCurrent`, so a slow response for the previous month cannot overwrite
    // the days of the new one.
    fetchBookingCalendar(id, month).then((days) => isCurrent && setDisabledDays(days));
    return () => {
      isCurrent = false;
    };
  }, [isOpen, id, month]);

  // Returns to the month of the chosen day and opens the calendar only after a fresh check.
  async function open() {
    setMonth(monthOf(date));
    setLoader(true);
    await check().finally(() => setLoader(false));
    setOpen(true);
  }

  const sessions = availability.sessions.filter(({ unavailable_reason }) => unavailable_reason !== 'day_not_available');
  // A session without `is_available` counts as available.
  const availableSessions = sessions.filter(({ is_available }) => is_available !== false);
  // The grid also holds days of the neighbouring months. Days compare correctly as text because
  // they are written year first with leading zeros.
  const remainingDays = monthGrid(month)
    .flat()
    .filter(({ day, inMonth }) => inMonth && day >= todayYmd());
  return {
    isOpen,
    open,
    close: () => setOpen(false),
    date,
    setDate,
    month,
    setMonth,
    disabledDays,
    /** Whether the service has no sessions, and no remaining day of the visible month can be booked. */
    hasNoSchedule: !booking_sessions?.length && remainingDays.every(({ day: date }) => disabledDays.includes(date)),
    check,
    checking,
    dateAvailable: availability.date_available,
    couldNotCheck: availability.couldNotCheck,
    sessions,
    sessionId: (availableSessions.find((session) => session.id === pickedId) ?? availableSessions[0])?.id ?? null,
    pickSession,
  };
}

export type BookingSchedule = ReturnType<typeof useBookingSchedule>;

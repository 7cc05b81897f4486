import { useCallback, useEffect, useRef, useState } from 'react';
import { monthGrid, monthOf } from '@/lib/time/monthGrid';
import { setLoader } from '@/pos/data/busyLayer';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { todayYmd } from '@/pos/passes/passRules';
import { fetchBookingAvailability, fetchBookingCalendar } from './bookingRequests';

/** Reads the free days and sessions for a booking, and holds the cashier's choice. Set `wanted` to start the first read. */
export function useBookingSchedule({ id, booking_sessions }: PosCatalogProduct, wanted: boolean) {
  const [date, setDate] = useState(() => todayYmd());
  const [month, setMonth] = useState(monthOf(date));
  const [isOpen, setOpen] = useState(false);
  const [checking, setChecking] = useState(false);
  const [day, setDay] = useState(() => ({
    date_available: true,
    sessions: (booking_sessions ?? []).filter(({ status }) => Number(status) === 1),
    unanswered: false,
  }));
  const [picked, pickSession] = useState<number>();
  const [disabledDays, setDisabledDays] = useState<string[]>([]);

  const lastAsked = useRef(0);
  const check = useCallback(async () => {
    const turn = ++lastAsked.current;
    setChecking(true);
    const response = await fetchBookingAvailability(id, date);
    if (turn !== lastAsked.current) return;
    setDay(response);
    setChecking(false);
  }, [id, date]);
  useEffect(() => {
    if (wanted) check();
  }, [wanted, check]);

  useEffect(() => {
    if (!isOpen) return;
    let isShown = true;
    fetchBookingCalendar(id, month).then((days) => isShown && setDisabledDays(days));
    return () => {
      isShown = false;
    };
  }, [isOpen, id, month]);

  async function open() {
    setMonth(monthOf(date));
    setLoader(true);
    await check().finally(() => setLoader(false));
    setOpen(true);
  }

  const sessions = day.sessions.filter(({ unavailable_reason }) => unavailable_reason !== 'day_not_available');
  const usable = sessions.filter(({ is_available }) => is_available !== false);
  const daysLeft = monthGrid(month)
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
    hasNoSchedule: !booking_sessions?.length && daysLeft.every(({ day: date }) => disabledDays.includes(date)),
    check,
    checking,
    dateAvailable: day.date_available,
    unanswered: day.unanswered,
    sessions,
    sessionId: (usable.find((session) => session.id === picked) ?? usable[0])?.id ?? null,
    pickSession,
  };
}

export type BookingSchedule = ReturnType<typeof useBookingSchedule>;

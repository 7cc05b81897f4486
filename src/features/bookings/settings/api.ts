import { useQuery, useQueryClient } from '@tanstack/react-query';
import { recordOf } from '@/core/api/envelope';
import { storedRecord } from '@/core/api/storedRecord';
import { useLocale } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { ask, BOOKING_QUERY_KEYS, call } from '../records/bookingCall';
import { formatMinutesSpan } from '../records/bookingModel';
import { bookingErrorMessage } from '../records/errors';
import { BOOKING_DEFAULT_SETTINGS, type BookingSettings } from '../records/setupRecords';
import { toForm, toPayload } from './settingsForm';

const KEY = BOOKING_QUERY_KEYS.settings;

/** Adds missing fields from `assumed`, or from the defaults. */
async function fetchSettings(assumed?: BookingSettings): Promise<BookingSettings> {
  const reply = await call('booking-settings');
  // A shop without saved settings gets a success without data.
  const stored = reply.status && !reply.data ? undefined : recordOf<Partial<BookingSettings>>(reply, '');
  return { ...BOOKING_DEFAULT_SETTINGS, ...assumed, ...stored };
}

export const useBookingSettingsQuery = () => useQuery({ queryKey: KEY, queryFn: () => fetchSettings() });

/** The payload is an error text if a value is invalid. */
export function useSettingsRecord(shown: BookingSettings) {
  const cache = useQueryClient();
  const locale = useLocale();
  return storedRecord({
    values: (settings: BookingSettings = shown) => toForm(settings),
    payload: (form) => toPayload(form, locale),
    together: [
      ['autoOn', 'autoMinutes', 'completeOn', 'completeHours'],
      ['customReminders', 'offsets'],
    ],
    rows: {
      offsets: { by: (minutes) => minutes, sort: (one, other) => other - one, tell: formatMinutesSpan },
      attendeeFields: { by: ({ key }) => key, tell: ({ label }) => label },
    },
    shown: ['touched', 'storedOptions'],
    read: () => fetchSettings(shown),
    async update({ payload }) {
      if (typeof payload === 'string') throw new Error(payload);
      const shopId = useAuthStore.getState().shop?.id;
      // Invalidate now, because the response may be lost. Do not re-read: a failed read would replace the form and its message.
      cache.invalidateQueries({ queryKey: KEY, refetchType: 'none' });
      const answer = await ask<Partial<BookingSettings> | undefined>('booking-settings', 'PUT', payload);
      const saved = { ...BOOKING_DEFAULT_SETTINGS, ...payload, ...answer };
      if (shopId === useAuthStore.getState().shop?.id) cache.setQueryData(KEY, saved);
      return saved;
    },
    stale: [],
    words: bookingErrorMessage,
  });
}

import { useQuery, useQueryClient } from '@tanstack/react-query';
import { recordOf } from '@/core/api/envelope';
import { storedRecord } from '@/core/api/storedRecord';
import { useLocale } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { BOOKING_QUERY_KEYS, call, requestData } from '../records/bookingCall';
import { formatMinutesSpan } from '../records/bookingModel';
import { bookingErrorMessage } from '../records/errors';
import { BOOKING_DEFAULT_SETTINGS, type BookingSettings } from '../records/setupRecords';
import { toForm, toPayload } from './settingsForm';

const SETTINGS_KEY = BOOKING_QUERY_KEYS.settings;

async function fetchSettings(fallbacks?: BookingSettings): Promise<BookingSettings> {
  const response = await call('booking-settings');
  // A success without data is not an error: the shop may not have saved any settings yet.
  const stored = response.status && !response.data ? undefined : recordOf<Partial<BookingSettings>>(response, '');
  return { ...BOOKING_DEFAULT_SETTINGS, ...fallbacks, ...stored };
}

export const useBookingSettingsQuery = () => useQuery({ queryKey: SETTINGS_KEY, queryFn: () => fetchSettings() });

/** Returns the record of the booking settings. If a value of the form is invalid, `payload` returns the text of the error. */
export function useSettingsRecord(shownSettings: BookingSettings) {
  const cache = useQueryClient();
  const locale = useLocale();
  return storedRecord({
    values: (settings: BookingSettings = shownSettings) => toForm(settings),
    payload: (form) => toPayload(form, locale),
    fieldGroups: [
      ['autoOn', 'autoMinutes', 'completeOn', 'completeHours'],
      ['customReminders', 'offsets'],
    ],
    rows: {
      offsets: { identify: (minutes) => minutes, sort: (one, other) => other - one, describeRow: formatMinutesSpan },
      attendeeFields: { identify: ({ key }) => key, describeRow: ({ label }) => label },
    },
    displayOnly: ['touched', 'storedOptions'],
    read: () => fetchSettings(shownSettings),
    async update({ payload }) {
      if (typeof payload === 'string') throw new Error(payload);
      const shopId = useAuthStore.getState().shop?.id;
      // Invalidate the cached settings before the write, because the response may be lost.
      cache.invalidateQueries({
        queryKey: SETTINGS_KEY,
        // Do not re-read the settings now, because the error of a failed re-read would replace the form.
        refetchType: 'none',
      });
      const response = await requestData<Partial<BookingSettings> | undefined>('booking-settings', 'PUT', payload);
      const saved = { ...BOOKING_DEFAULT_SETTINGS, ...payload, ...response };
      if (shopId === useAuthStore.getState().shop?.id) cache.setQueryData(SETTINGS_KEY, saved);
      return saved;
    },
    stale: [],
    errorText: bookingErrorMessage,
  });
}

import { useQuery, useQueryClient } from '@tanstack/react-query';
import { recordOf } from '@/core/api/envelope';
import { useWordedWrite } from '@/core/api/inWords';
import { withQuery } from '@/core/api/withQuery';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { rowsOf } from '@/lib/net/reply';
import { ask, call, BOOKING_QUERY_KEYS as KEYS } from './bookingCall';
import { bookingErrorMessage } from './errors';
import {
  BOOKING_DEFAULT_SETTINGS,
  type BookingService,
  type BookingServiceConfig,
  type BookingSettings,
  type BookingStaff,
  DEFAULT_SERVICE_CONFIG,
  type StaffTimeOffEntry,
  type StaffWarning,
  type TimeOffConflict,
  type WorkingDay,
} from './setupRecords';

/** A field that the reply leaves out is as `assumed`, or else has its default. */
async function askSettings(assumed?: object, method?: string, body?: object): Promise<BookingSettings> {
  return { ...BOOKING_DEFAULT_SETTINGS, ...assumed, ...(await ask<Partial<BookingSettings>>('booking-settings', method, body)) };
}

const inWords = (error: unknown) => Promise.reject(new Error(bookingErrorMessage(error, useLocaleStore.getState().locale)));

/** As they are now, for a write that has to carry them whole. */
export const fetchSettingsNow = (shown: BookingSettings) => askSettings(shown).catch(inWords);

export const fetchStaffNow = (id: number) =>
  call(`booking-staff/${id}`)
    .then((reply) => recordOf<BookingStaff>(reply, ''))
    .catch(inWords);

export const useBookingSettingsQuery = (enabled = true) =>
  useQuery({ queryKey: KEYS.settings, queryFn: () => askSettings(), enabled });

export function useSaveBookingSettingsMutation() {
  const cache = useQueryClient();
  const save = async (payload: object) => {
    const shopId = useAuthStore.getState().shop?.id;
    // Stale from now on, should the reply get lost. Not read again: a failed read would hide the form and its message.
    cache.invalidateQueries({ queryKey: KEYS.settings, refetchType: 'none' });
    const saved = await askSettings(payload, 'PUT', payload);
    if (shopId === useAuthStore.getState().shop?.id) cache.setQueryData(KEYS.settings, saved);
    return saved;
  };
  return useWordedWrite(save, [], bookingErrorMessage);
}

export const useBookingServicesQuery = (search = '', enabled = true) =>
  useQuery({
    queryKey: [...KEYS.services, search],
    queryFn: async () => rowsOf(await ask<BookingService[]>(withQuery('booking-services', { search: search.trim() }))),
    enabled,
  });

export const useBookingServiceQuery = (productId: number | null | undefined) =>
  useQuery({
    queryKey: [...KEYS.services, 'one', productId],
    queryFn: async () => {
      const { data, meta } = await call<BookingService>(`booking-services/${productId}`);
      return { row: { ...data, config: { ...DEFAULT_SERVICE_CONFIG, ...data?.config } }, meta: meta ?? {} };
    },
    enabled: !!productId,
  });

export const useSaveBookingServiceMutation = () =>
  useWordedWrite(
    ({ productId, payload }: { productId: number; payload: Partial<BookingServiceConfig> }) =>
      ask<BookingService>(`booking-services/${productId}`, 'PUT', payload),
    [KEYS.services],
    bookingErrorMessage,
  );

export const useBookingStaffListQuery = (enabled = true) =>
  useQuery({
    queryKey: [...KEYS.staff, 'list'],
    queryFn: async () => rowsOf(await ask<BookingStaff[]>('booking-staff')),
    enabled,
  });

export const useBookingStaffQuery = (id: number | null | undefined) =>
  useQuery({
    queryKey: [...KEYS.staff, 'one', id],
    queryFn: async () => (await ask<BookingStaff | undefined>(`booking-staff/${id}`)) ?? null,
    enabled: !!id,
  });

export const useStaffTimeOffQuery = (staffId: number | null | undefined, from: string) =>
  useQuery({
    queryKey: [...KEYS.staff, 'time-off', staffId, from],
    queryFn: async () => rowsOf(await ask<StaffTimeOffEntry[]>(withQuery(`booking-staff/${staffId}/time-off`, { from }))),
    enabled: !!staffId,
  });

/** The calendar shows everybody's hours and time off, so it is read again too. */
const useStaffWrite = <Input, Result>(write: (input: Input) => Promise<Result>) =>
  useWordedWrite(write, [KEYS.staff, KEYS.calendar], bookingErrorMessage);

async function putWithWarnings(path: string, body: object) {
  const { data, warnings } = await call<BookingStaff>(path, 'PUT', body);
  return { staff: data, warnings: rowsOf(warnings as StaffWarning[]) };
}

export const useCreateBookingStaffMutation = () =>
  useStaffWrite((payload: object) => ask<BookingStaff>('booking-staff', 'POST', payload));

export const useUpdateBookingStaffMutation = () =>
  useStaffWrite(({ id, payload }: { id: number; payload: object }) => ask<BookingStaff>(`booking-staff/${id}`, 'PUT', payload));

/** Their own page is still open: reading it again would wait for a "not found", twice. */
export const useDeleteBookingStaffMutation = () =>
  useWordedWrite(
    (id: number) => ask(`booking-staff/${id}`, 'DELETE'),
    [[...KEYS.staff, 'list'], KEYS.calendar],
    bookingErrorMessage,
  );

export const useSetStaffServicesMutation = () =>
  useStaffWrite(({ id, product_ids }: { id: number; product_ids: number[] }) =>
    putWithWarnings(`booking-staff/${id}/services`, { product_ids }),
  );

export const useSetStaffHoursMutation = () =>
  useStaffWrite(({ id, days }: { id: number; days: WorkingDay[] }) => putWithWarnings(`booking-staff/${id}/hours`, { days }));

export const useAddTimeOffMutation = () =>
  useStaffWrite(async ({ id, payload }: { id: number; payload: object }) => {
    const { conflicts } = await call(`booking-staff/${id}/time-off`, 'POST', payload);
    return { conflicts: rowsOf(conflicts as TimeOffConflict[]) };
  });

export const useRemoveTimeOffMutation = () =>
  useStaffWrite(({ id, offId }: { id: number; offId: number }) => ask(`booking-staff/${id}/time-off/${offId}`, 'DELETE'));

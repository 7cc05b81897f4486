/*
 * Reads the platform's couriers and the shop's settings, joins them into one list, and writes
 * changes of the fee and the state. `fetchShippingOptions` serves the query as well as the reads
 * before a write, so the screen and the writes interpret the data in the same way. Both kinds of
 * write name `key` as stale, and the toggle also names the onboarding query.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest, readBeforeWrite } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { sendWrite } from '@/core/api/sendWrite';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { ONBOARDING_QUERY_KEY } from '@/features/home/onboardingApi';
import { isOn } from '@/lib/net/flags';
import { num, wholeText } from '@/lib/numbers/number';

type Courier = { id: number; delivery_name?: string | null; logo_url?: string | null };
type Setting = { mst_delivery_id: number | string; status?: unknown; fee?: unknown };

/** A courier of the platform with the shop's settings. Writes use the id of the courier, not of the setting. */
export type ShippingOption = { id: number; delivery_name: string; logo_url?: string; is_active: boolean; fee: number };

const key = ['shipping-options'];

/**
 * The courier list decides the rows and their order, so a setting without a courier is dropped and
 * a courier without a setting still appears. Ids are compared as numbers because a setting may
 * hold "7" where the courier has 7. If two settings name the same courier, the later one wins, as
 * `Map` keeps the last value.
 */
export function mergeCouriers(couriers: Courier[], settings: Setting[]): ShippingOption[] {
  const byCourier = new Map(settings.map((setting) => [Number(setting.mst_delivery_id), setting]));
  return couriers.map(({ id, delivery_name, logo_url }) => {
    const setting = byCourier.get(Number(id));
    return {
      id,
      delivery_name: delivery_name || 'Unnamed delivery',
      logo_url: logo_url || undefined,
      is_active: isOn(setting?.status),
      fee: num(setting?.fee),
    };
  });
}

/**
 * The two requests run in parallel, and if either fails, the whole read fails. No half-joined list
 * is returned.
 */
async function fetchShippingOptions() {
  const [couriers, settings] = await Promise.all([
    apiRequest('mst-delivery?deleted_at:isNull=true'),
    apiRequest('deliveries?deleted_at:isNull=true'),
  ]);
  return mergeCouriers(listOf(couriers, 'Unable to load shipping methods'), listOf(settings, 'Unable to load delivery settings'));
}

/** The back end flips the switch, so a repeat would undo the change. */
const toggleCourier = async (id: number) =>
  dataOf(await apiRequest(`deliveries/toggle-activate/${id}`, { method: 'POST', body: {} }), 'Unable to update shipping status');

export const feeRecord = storedRecord({
  values: (courier?: ShippingOption) => ({
    id: courier?.id,
    delivery_name: courier?.delivery_name,
    fee: wholeText(courier?.fee),
  }),
  payload: ({ fee }) => ({ fee: Number(fee) }),
  // The current courier is looked up in the full joined list, so this read costs the same two
  // requests as the screen.
  read: async (id) => throwIfDeleted((await fetchShippingOptions()).find((courier) => courier.id === id)),
  update: ({ id, payload }) => sendWrite('POST', `deliveries/update-fee/${id}`, payload, 'Unable to update shipping fee'),
  stale: [key],
});

export const useShippingOptionsQuery = () => useQuery({ queryKey: key, queryFn: fetchShippingOptions });

/** Returns a function that flips the switch only if needed. Another device or an earlier try may have flipped it already. */
export function useToggleShippingOptionMutation() {
  const write = useWrite(async (id: number, isNeeded: boolean) => isNeeded && toggleCourier(id), [key, ONBOARDING_QUERY_KEY]);
  // `isActive` is the wanted state, not the current one. If true is wanted and the fresh read says
  // false, the values differ and the flip is sent. If the read already says true, `isNeeded` is
  // false and `toggleCourier` is not called.
  return async (id: number, isActive: boolean) => {
    const courier = (await readBeforeWrite(fetchShippingOptions)).find((courier) => courier.id === id);
    await write(id, courier?.is_active !== isActive);
  };
}

/**
 * Reuses the request and the stale keys of `feeRecord`, so a fee saved this way and one saved
 * through the form cannot drift apart.
 */
export const useUpdateShippingFeeMutation = () =>
  useWrite((id: number, fee: number) => feeRecord.update({ id, payload: { fee } }), feeRecord.stale);

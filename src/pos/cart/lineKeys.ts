import { parseJson } from '@/lib/net/http';
import type { AddonSelections } from '@/lib/sale/addonRule';
import { stableStringify } from '@/lib/text/stableText';
import { cartTime } from './cartTime';
import type { CartChoice, PassOptions } from './types';

/** The cashier's choice, or a row of the server's cart. The add-ons of a row can be JSON text. */
type ChoiceOrRow = Omit<CartChoice, 'addon_data'> & PassOptions & { addon_data?: unknown; cart_session?: string | null };

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
const toText = (value: unknown) => String(value || '');
const toDay = (value: unknown) => toText(value).slice(0, 10);

export function parseAddonData(value: unknown): AddonSelections | null {
  let parsed = value;
  try {
    if (typeof value === 'string') parsed = JSON.parse(value);
  } catch {
    return null;
  }
  return isObject(parsed) ? (parsed as AddonSelections) : null;
}

export const cloneAddonData = (value: unknown): AddonSelections =>
  isObject(value) ? (parseJson(JSON.stringify(value)) as AddonSelections) : {};

export const isLocalId = (id: unknown): boolean =>
  id === undefined || id === null || id === '' || String(id).startsWith('local-');

let lastKeyNumber = 0;
export const newLocalKey = (time = cartTime()): string => `local-${time.toString(36)}-${(++lastKeyNumber).toString(36)}`;

/** Returns `cart_session` and the choice as text, with add-on prices. `shelf/cart/optimisticRows` compares these texts. */
export const getPosCartFingerprint = (row: ChoiceOrRow): string =>
  [
    ...[row.cart_session, row.product_id, row.product_varian_id, row.booking_date, row.booking_session_id].map(toText),
    stableStringify(row.addon_data ?? {}),
  ].join('|');

export const legacyFingerprint = (row: ChoiceOrRow = {}, cartSession = ''): string =>
  getPosCartFingerprint({ ...row, cart_session: cartSession || row.cart_session, addon_data: parseAddonData(row.addon_data) });

/** Returns the chosen options as text. "7:31x2" means two units of option 31 from group 7. */
export const addonSelectionKey = (addonData: unknown): string =>
  Object.entries(parseAddonData(addonData) ?? {})
    .flatMap(([groupId, selection]) =>
      Object.entries(isObject(selection?.addon_details) ? selection.addon_details : {}).flatMap(([optionId, pick]) => {
        const qty = pick ? Number(pick.qty ?? 1) : 0;
        return qty > 0 ? [`${groupId}:${optionId}x${qty}`] : [];
      }),
    )
    .sort()
    .join(',');

/** Returns the choice as text, without the pass options. */
export const choiceKey = (row: ChoiceOrRow): string =>
  [
    toText(row.product_id),
    toText(row.product_varian_id),
    toDay(row.booking_date),
    toText(row.booking_session_id),
    addonSelectionKey(row.addon_data),
  ].join('|');

/** Returns a text that is equal for all lines and rows with the same choice and pass options. */
export function lineMatchKey(row: ChoiceOrRow = {}): string {
  const holderName = toText(row.pass_holder_label).replace(/\s+/g, ' ').trim();
  const passParts = [toDay(row.pass_start_date), holderName, String(row.pass_holder_attendee_id ?? '')];
  return passParts.some(Boolean) ? `${choiceKey(row)}|pass:${passParts.join('|')}` : choiceKey(row);
}

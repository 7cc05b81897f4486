/*
 * Converts an add-on group between its stored shape, the texts and switches of the form, and the
 * payload of a save. `toForm` or `toCopy` fills the form, `validate` checks it, and `toPayload`
 * builds what `createAddon` and `updateAddon` receive. `toPayload` relies on `validate` having
 * passed, because it turns the limits into numbers without checking them. `addonRecord` joins
 * these steps with the requests for the shared record form.
 */
import { storedRecord } from '@/core/api/storedRecord';
import { t } from '@/core/i18n/translate';
import { isOn } from '@/lib/net/flags';
import { formatIdr } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import '@/texts/catalogue/addons';
import { ADDONS_STALE, type AddonGroup, type AddonGroupPayload, createAddon, fetchAddon, updateAddon } from './api';
import { type AddonOptionRow, keptOptions, newOptionRow, optionBody, toOptionRow } from './optionRows';

export type AddonGroupForm = ReturnType<typeof toForm>;

/** Returns a stored limit, or 0 if the limit is not a whole number. */
export const wholeOrZero = (limit: unknown): number => (Number.isInteger(Number(limit)) ? Number(limit) : 0);

export const isSingleChoice = (type: string): boolean => type.trim().toUpperCase() === 'SELECT';

/**
 * Without a group this gives the values of an empty form. An unusable minimum such as "2.5"
 * becomes "0", but the maximum keeps its stored text, so that a missing limit stays an empty
 * field.
 */
export const toForm = (group?: AddonGroup) => ({
  id: group?.id ?? null,
  addon_name: group?.addon_name ?? '',
  description: group?.description ?? '',
  addon_type: group?.addon_type ?? '',
  image_url: group?.image_url ?? '',
  is_required: isOn(group?.is_required),
  min_select: String(wholeOrZero(group?.min_select)),
  max_select: String(group?.max_select ?? ''),
  addon_details: (group?.addon_details ?? []).map(toOptionRow),
});

export const toCopy = (group: AddonGroup, suffix: string): AddonGroupForm => ({
  ...toForm(group),
  id: null,
  addon_name: `${group.addon_name ?? ''} ${suffix}`.trim(),
  addon_details: keptOptions(group.addon_details).map(newOptionRow),
});

/** Returns the name under which the form stores the error of an option. */
export const optionField = (row: AddonOptionRow): string => `detail_${row.id}`;

/**
 * A single choice has the maximum 1, whatever the field contains. Otherwise an empty field gives
 * null, which means no limit, and " 3 " gives 3. Text such as "abc" gives NaN, which `validate`
 * reports through its digit check.
 */
function maxSelectOf({ addon_type, max_select }: AddonGroupForm): number | null {
  if (isSingleChoice(addon_type)) return 1;
  return max_select.trim() ? Number(max_select) : null;
}

/** Returns the errors of the form: the text key of each error, by the name of its field. */
export function validate(form: AddonGroupForm): Record<string, string> {
  const errors: Record<string, string> = {};
  // An empty text passes, while "-1" and "2.5" do not. An empty minimum is later sent as 0.
  const isDigits = (text: string) => /^\d*$/.test(text.trim());
  const maxSelect = maxSelectOf(form);
  if (!form.addon_name.trim()) errors.addon_name = 'addons.addonNameRequired';
  if (!isDigits(form.min_select)) errors.min_select = 'addons.minSelectInvalid';
  // The typed maximum is ignored for a single choice, so it is not checked there. The comparison
  // below still applies: a single choice with a minimum of 2 fails, because its maximum is 1. That
  // comparison needs a valid minimum.
  if (!isSingleChoice(form.addon_type) && (!isDigits(form.max_select) || maxSelect === 0))
    errors.max_select = 'addons.maxSelectInvalid';
  else if (!errors.min_select && maxSelect !== null && maxSelect < Number(form.min_select))
    errors.max_select = 'addons.maxBelowMin';
  for (const row of keptOptions(form.addon_details))
    if (!row.addon_detail_name.trim()) errors[optionField(row)] = 'addons.optionNameRequired';
  return errors;
}

/**
 * Removed options are passed on with `status` false, because `updateAddon` has to delete the
 * stored ones.
 */
export const toPayload = (form: AddonGroupForm): AddonGroupPayload => ({
  addon_name: form.addon_name.trim(),
  description: form.description.trim(),
  addon_type: form.addon_type.trim(),
  image_url: form.image_url.trim() || null,
  is_required: form.is_required ? 1 : 0,
  min_select: Number(form.min_select),
  max_select: maxSelectOf(form),
  addon_details: form.addon_details,
});

export const addonRecord = storedRecord({
  values: toForm,
  payload: toPayload,
  fieldGroups: [['addon_type', 'min_select', 'max_select']],
  rows: {
    addon_details: {
      // A removed row gives false instead of an id, so it does not identify an option.
      identify: ({ id, status }) => status && id,
      // The group id is the same 0 for each row, so rows differ here only by their own content. An
      // empty price and a price of 0 also give the same result.
      toSentRow: (row) => optionBody(0, row),
      describeRow: ({ addon_detail_name, price, is_available }, locale) =>
        joinWithDots(addon_detail_name, formatIdr(Number(price)), !is_available && t(locale, 'addons.soldOut')),
    },
  },
  displayOnly: ['isNew'],
  read: fetchAddon,
  create: createAddon,
  update: updateAddon,
  stale: ADDONS_STALE,
});

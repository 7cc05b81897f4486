import { sumOf } from '../numbers/number';

type StoredValue = number | string | boolean | null;
type Id = number | string;
type Maybe<T> = T | null | undefined;

export type AddonOption = {
  id: Id;
  addon_detail_name?: string | null;
  price?: number | string | null;
  is_default?: StoredValue;
  is_available?: StoredValue;
};

export type AddonGroup = {
  id?: Id;
  addon_name?: string | null;
  /** "SELECT" allows one option. "MULTISELECT" allows several options. "MULTISELECTQTY" allows a quantity of each option. */
  addon_type?: string | null;
  url?: string | null;
  is_required?: StoredValue;
  min_select?: StoredValue;
  max_select?: StoredValue;
  addon_details?: AddonOption[] | null;
};

/** Links a product to the add-on group in `addons`. `getAddonRule` also accepts a group without a link. */
export type AddonGroupLink = AddonGroup & { addon_id?: Id; addons?: AddonGroup | null };

type AddonPick = Pick<AddonOption, 'id' | 'addon_detail_name' | 'price'> & { qty?: number | string | null };
export type AddonGroupSelection = { addon_type?: string; addon_id?: Id; addon_details?: Record<Id, Maybe<AddonPick>> };
/** The chosen options by group id. A cart line sends them as `addon_data`. */
export type AddonSelections = Record<Id, AddonGroupSelection>;

export type AddonRule = { type: string; min: number; max: number | null; required: boolean };
/** Translate `template` before you fill in `params`, because the translations contain the same placeholders. */
type Message = { template: string; params: Record<string, string | number> };

function toWhole(value: unknown, fallback: number): number {
  if (value === null || value === undefined || value === '') return fallback;
  return Number.isFinite(Number(value)) ? Math.trunc(Number(value)) : fallback;
}

const groupField = <Name extends keyof AddonGroup>(link: Maybe<AddonGroupLink>, name: Name) =>
  link?.addons?.[name] ?? link?.[name];
const nameOf = (link: Maybe<AddonGroupLink>) => groupField(link, 'addon_name') ?? '';

export const getAddonGroupId = (link: Maybe<AddonGroupLink>): Id | undefined => link?.addon_id ?? link?.addons?.id;

export const isOptionAvailable = (option: Maybe<Pick<AddonOption, 'is_available'>>): boolean =>
  toWhole(option?.is_available, 1) !== 0;

export function getAddonRule(link: Maybe<AddonGroupLink>): AddonRule {
  const type = String(groupField(link, 'addon_type') ?? '').toUpperCase();
  const isRequired = toWhole(groupField(link, 'is_required'), 0) === 1;
  const min = Math.max(toWhole(groupField(link, 'min_select'), 0), isRequired ? 1 : 0);
  const max = toWhole(groupField(link, 'max_select'), 0);
  const required = min >= 1;
  return type === 'SELECT'
    ? { type, min: Math.min(min, 1), max: 1, required }
    : { type, min, max: max > 0 ? max : null, required };
}

/** Returns a short text about the rule, such as "Pick 1". */
export function getAddonRuleHint({ type, min, max, required }: AddonRule): Message & { required: boolean } {
  const hint = (template: string, params: Message['params'] = {}) => ({ required, template, params });
  if (min === 0) return max === null || type === 'SELECT' ? hint('Optional') : hint('Pick up to {max}', { max });
  if (max === null) return hint('Pick at least {min}', { min });
  return min === max ? hint('Pick {count}', { count: min }) : hint('Pick {min}–{max}', { min, max });
}

const quantityOf = (pick: Maybe<AddonPick>) => (pick ? toWhole(pick.qty, 1) : 0);

/** Returns the chosen options with their ids. Leaves out options with the quantity 0. */
const picksOf = (selection: Maybe<AddonGroupSelection>) =>
  Object.entries(selection?.addon_details ?? {}).flatMap(([id, pick]) => (pick && quantityOf(pick) > 0 ? [{ ...pick, id }] : []));

export function countSelection(type: Maybe<string>, selection: Maybe<AddonGroupSelection>): number {
  const picks = picksOf(selection);
  return type?.toUpperCase() === 'MULTISELECTQTY' ? sumOf(picks, quantityOf) : picks.length;
}

export function canAddOption(
  link: AddonGroupLink,
  selection: Maybe<AddonGroupSelection>,
  option: AddonOption,
): { ok: boolean; reason: 'sold_out' | 'max_reached' | null } & Partial<Message> {
  if (!isOptionAvailable(option)) return { ok: false, reason: 'sold_out' };
  const { type, max } = getAddonRule(link);
  const replacesOption = type === 'SELECT';
  const removesOption = type === 'MULTISELECT' && quantityOf(selection?.addon_details?.[option.id]) > 0;
  if (replacesOption || removesOption || max === null || countSelection(type, selection) < max) return { ok: true, reason: null };
  return { ok: false, reason: 'max_reached', template: '{name}: pick up to {count}', params: { name: nameOf(link), count: max } };
}

export type AddonGroupCheck = Partial<Message> & {
  ok: boolean;
  reason: 'sold_out' | 'below_min' | 'above_max' | null;
  count: number;
  rule: AddonRule;
  addon_id: Id | undefined;
  name: string;
};

export function validateAddonGroup(link: AddonGroupLink, selection?: Maybe<AddonGroupSelection>): AddonGroupCheck {
  const rule = getAddonRule(link);
  const name = nameOf(link);
  const count = countSelection(rule.type, selection);
  const result = { count, rule, addon_id: getAddonGroupId(link), name };
  const invalid = (reason: AddonGroupCheck['reason'], template: string, params: Message['params']) => ({
    ...result,
    ok: false,
    reason,
    template,
    params: { name, ...params },
  });

  const options = link?.addons?.addon_details ?? [];
  const soldOutPick = picksOf(selection).find(({ id }) => !isOptionAvailable(options.find((option) => String(option.id) === id)));
  if (soldOutPick) return invalid('sold_out', '{name}: {option} is sold out', { option: soldOutPick.addon_detail_name ?? '' });
  const { min, max } = rule;
  if (count < min)
    return invalid('below_min', max === min ? '{name}: choose {count}' : '{name}: choose at least {count}', { count: min });
  if (max !== null && count > max) return invalid('above_max', '{name}: choose at most {count}', { count: max });
  return { ...result, ok: true, reason: null };
}

export function validateAddonSelection(links: Maybe<readonly AddonGroupLink[]>, selections: Maybe<AddonSelections> = {}) {
  const groups: AddonGroupCheck[] = (Array.isArray(links) ? links : []).map((link) =>
    validateAddonGroup(link, selections?.[getAddonGroupId(link) ?? '']),
  );
  const firstInvalid = groups.find(({ ok }) => !ok) ?? null;
  return { ok: !firstInvalid, groups, firstInvalid };
}

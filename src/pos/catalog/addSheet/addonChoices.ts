/** Changes the chosen add-ons after a tap. */

import {
  type AddonGroupLink,
  type AddonOption,
  type AddonSelections,
  canAddOption,
  getAddonGroupId,
  getAddonRule,
  isOptionAvailable,
} from '@/lib/sale/addonRule';

const idOf = (group: AddonGroupLink) => getAddonGroupId(group) ?? '';
export const optionsOf = (group: AddonGroupLink): AddonOption[] => group.addons?.addon_details ?? [];

/**
 * A group or option without an entry counts as 0.
 */
export const countOf = (addons: AddonSelections, group: AddonGroupLink, option: AddonOption): number =>
  Number(addons[idOf(group)]?.addon_details?.[option.id]?.qty ?? 0);

/**
 * Builds a new selection and leaves `addons` unchanged, so the result can replace it as state.
 */
function withCount(addons: AddonSelections, group: AddonGroupLink, option: AddonOption, qty: number): AddonSelections {
  const addon_id = idOf(group);
  const addon_type = getAddonRule(group).type;
  const { id, addon_detail_name, price } = option;
  // A SELECT group starts from an empty record, so a new option replaces the old one: option 3
  // after option 1 leaves only 3. Other groups keep their earlier options.
  const addon_details = addon_type === 'SELECT' ? {} : { ...addons[addon_id]?.addon_details };
  if (qty > 0) addon_details[id] = { id, addon_detail_name, price, qty };
  else delete addon_details[id];
  const changedAddons = { ...addons, [addon_id]: { addon_type, addon_id, addon_details } };
  // An emptied SELECT group loses its whole entry, while other groups keep theirs with empty
  // `addon_details`.
  if (addon_type === 'SELECT' && qty === 0) delete changedAddons[addon_id];
  return changedAddons;
}

/** Only a group that allows one option has a default. If several options are marked as default, the last one is used. */
export function defaultAddons(groups: readonly AddonGroupLink[]): AddonSelections {
  let addons: AddonSelections = {};
  for (const group of groups.filter((one) => getAddonRule(one).type === 'SELECT'))
    for (const option of optionsOf(group))
      if (Number(option.is_default) === 1 && isOptionAvailable(option)) addons = withCount(addons, group, option, 1);
  return addons;
}

/** A tap on the option itself, or on one of the buttons that change its quantity. */
export type AddonTap = 'toggle' | 'more' | 'less';

export function clickAddon(
  addons: AddonSelections,
  group: AddonGroupLink,
  option: AddonOption,
  tap: AddonTap,
): { addons: AddonSelections; refusal?: ReturnType<typeof canAddOption> } {
  const count = countOf(addons, group, option);
  // At 0 the same selection is returned, so the count cannot become negative.
  if (tap === 'less') return { addons: count > 0 ? withCount(addons, group, option, count - 1) : addons };
  if (tap === 'toggle' && count > 0) {
    const { type, min } = getAddonRule(group);
    // The option of a required SELECT group can be swapped for another but not removed. In other
    // cases a toggle drops the whole quantity, for example from 2 to 0.
    return { addons: type === 'SELECT' && min > 0 ? addons : withCount(addons, group, option, 0) };
  }
  // Reached by `more`, and by a toggle on an option that is not chosen yet. A refusal leaves the
  // selection as it was.
  const check = canAddOption(group, addons[idOf(group)], option);
  return check.ok ? { addons: withCount(addons, group, option, count + 1) } : { addons, refusal: check };
}

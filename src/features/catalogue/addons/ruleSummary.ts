import { isOn } from '@/lib/net/flags';
import { getAddonRule } from '@/lib/sale/addonRule';
import { wholeOrZero } from './addonForm';
import type { AddonGroup } from './api';

/** Returns the text key and values that say how many options of a group a customer can choose. */
export function ruleSummary(group: AddonGroup): [key: string, values?: Record<string, number>] {
  // The till also treats a group with a minimum as required. This text follows only the "required" setting of the group.
  const required = isOn(group.is_required);
  const { min, max } = getAddonRule({
    addon_type: group.addon_type?.trim(),
    is_required: required,
    min_select: wholeOrZero(group.min_select),
    max_select: wholeOrZero(group.max_select),
  });
  if (max !== null) {
    if (min === 0) return ['addons.summary.upTo', { count: max }];
    if (min >= max) return [required ? 'addons.summary.requiredPick' : 'addons.summary.pick', { count: max }];
    return [required ? 'addons.summary.requiredPickRange' : 'addons.summary.pickRange', { min, max }];
  }
  if (min === 0) return ['addons.summary.optional'];
  if (!required) return ['addons.summary.atLeast', { count: min }];
  return min === 1 ? ['addons.summary.required'] : ['addons.summary.requiredAtLeast', { count: min }];
}

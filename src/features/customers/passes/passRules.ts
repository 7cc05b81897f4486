import type { GlyphName } from '@/kit/icons/Glyph';
import { rowsOf } from '@/lib/net/responseBody';
import { num, sumOf } from '@/lib/numbers/number';
import type { CustomerPass, PassAction, PassFreeze, PassPlan } from './api';

export const PASS_ACTION_ICON: Record<PassAction, GlyphName> = {
  freeze: 'pause-circle',
  unfreeze: 'play-circle',
  adjust: 'sliders',
  cancel: 'x-circle',
};

export const openFreeze = (freezes: CustomerPass['freezes']): PassFreeze | undefined =>
  rowsOf(freezes).find(({ status }) => status === 'ACTIVE' || status === 'SCHEDULED');

export const daysOfFreeze = ({ actual_days, days }: PassFreeze): number => num(actual_days ?? days);
export const allowsFreezing = ({ terms }: CustomerPass): boolean => num(terms?.freeze_max_days) > 0;

export function freezeDaysLeft({ terms, freezes }: CustomerPass): number {
  const usedFreezes = rowsOf(freezes).filter(({ status }) => status !== 'CANCELED');
  return Math.max(0, num(terms?.freeze_max_days) - sumOf(usedFreezes, daysOfFreeze));
}

export function passActionsFor(pass: CustomerPass): PassAction[] {
  if (pass.status === 'CANCELED') return [];
  if (pass.status === 'FROZEN' || openFreeze(pass.freezes)) return ['unfreeze', 'adjust', 'cancel'];
  // In a list, `terms` may be missing. The back end then checks whether the pass allows freezing.
  if (pass.status === 'ACTIVE' && (!pass.terms || allowsFreezing(pass))) return ['freeze', 'adjust', 'cancel'];
  return ['adjust', 'cancel'];
}

export const isRenewable = ({ kind, ends_at }: CustomerPass): boolean => (kind === 'TIME' || kind === 'HYBRID') && !!ends_at;

export const isOffered = ({ status }: PassPlan): boolean => status === undefined || Number(status) !== 0;

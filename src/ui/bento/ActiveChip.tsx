/*
 * Turns a boolean into a translated chip: `success` tone when true, `neutral` tone when false.
 */
import { useT } from '@/core/i18n/translate';
import '@/texts/common';
import { StatusChip } from './StatusChip';

export function ActiveChip({ active }: { active: boolean }) {
  const t = useT();
  return <StatusChip label={t(active ? 'common.active' : 'common.inactive')} tone={active ? 'success' : 'neutral'} />;
}

import { usePick } from '@/core/i18n/translate';
import { STAGE_LABEL } from '@/texts/orders/orderStages';
import { StatusChip } from '@/ui/bento/StatusChip';
import { type OrderStage, stageTone } from './stages';

export function StageChip({ stage }: { stage: OrderStage }) {
  const pick = usePick();
  return <StatusChip label={pick(STAGE_LABEL[stage])} tone={stageTone(stage)} />;
}

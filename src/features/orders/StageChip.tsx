import { usePick } from '@/core/i18n/translate';
import { useShopType } from '@/core/shop/shopType';
import { SHIPPING_LABEL, STAGE_LABEL } from '@/texts/orders/orderStages';
import { StatusChip } from '@/ui/bento/StatusChip';
import { type OrderStage, stageTone } from './stages';

/** The stages as this shop calls them. */
export function useStageLabel() {
  const pick = usePick();
  const shipping = SHIPPING_LABEL[useShopType()];
  return (stage: OrderStage) => pick((stage === 'shipping' && shipping) || STAGE_LABEL[stage]);
}

export function StageChip({ stage }: { stage: OrderStage }) {
  const stageLabel = useStageLabel();
  return <StatusChip label={stageLabel(stage)} tone={stageTone(stage)} />;
}

import { usePick } from '@/core/i18n/translate';
import { useShopType } from '@/core/shop/shopType';
import { SHIPPING_LABEL, STAGE_LABEL } from '@/texts/orders/orderStages';
import { StatusChip } from '@/ui/bento/StatusChip';
import { hasCourier, type SaleRecord } from './records';
import { getOrderStage, type OrderStage, stageTone } from './stages';

/** Some shop types have another name for the stage "Shipped", but not for orders with a courier. */
export function useStageLabel() {
  const pick = usePick();
  const shipping = SHIPPING_LABEL[useShopType()];
  return (stage: OrderStage, sale?: SaleRecord) =>
    pick((stage === 'shipping' && !(sale && hasCourier(sale)) && shipping) || STAGE_LABEL[stage]);
}

export function StageChip({ sale }: { sale: SaleRecord }) {
  const stageLabel = useStageLabel();
  const stage = getOrderStage(sale.status);
  return <StatusChip label={stageLabel(stage, sale)} tone={stageTone(stage)} />;
}

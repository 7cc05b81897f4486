import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useShopType } from '@/core/shop/shopType';
import { useKept } from '@/kit/hooks/useKept';
import { useUi } from '@/kit/KitProvider';
import { MarksContext } from '@/kit/marks';
import { SheetHeader } from '@/kit/SheetHeader';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useMarks } from '@/ui/hooks/useMarks';
import { BottomSheet } from '@/ui/sheet/BottomSheet';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetScrollView';
import '@/texts/common';
import '@/texts/orders/sales';
import { useSaleDetailQuery } from '../detailApi';
import { formatSaleDate } from '../format';
import { isOnAccountPayment } from '../manualSale/saleOptions';
import type { SaleRecord } from '../records';
import { StageChip } from '../StageChip';
import { ItemsTile } from './ItemsTile';
import { OrderBar } from './OrderBar';
import { CustomerTile, DeliveryTile, LedgerTile } from './OrderTiles';
import { orderActions } from './orderActions';
import { orderFacts } from './orderFacts';
import { ProgressLine } from './ProgressLine';
import { ProofTile } from './ProofTile';
import { RefundPanel } from './RefundPanel';

/** The details and actions of one order. `sale` is the order's row in the list, or a record that contains only the id. */
export function OrderSheet({ sale, onClose }: { sale?: SaleRecord; onClose: () => void }) {
  const { color } = useUi();
  const visibleSale = useKept(sale);
  return (
    <BottomSheet
      open={!!sale}
      onClose={onClose}
      maxHeightRatio={0.94}
      backgroundColor={color.page}
      safeAreaBottom={false}
      avoidKeyboard
    >
      {visibleSale && <Order key={visibleSale.id} sale={visibleSale} onClose={onClose} />}
    </BottomSheet>
  );
}

function Order({ sale, onClose }: { sale: SaleRecord; onClose: () => void }) {
  const t = useT();
  const shopType = useShopType();
  const { data: detail, error, isLoading, refetch } = useSaleDetailQuery(sale.id);
  const facts = orderFacts(sale, detail);
  const isDigitalShop = shopType === 'DIGITAL';
  const actions = orderActions(detail, isDigitalShop || facts.isDigital, shopType);
  /** False while only the id of the order is known, for example after a tap on a notification. */
  const isKnown = !!(detail ?? sale.created_at);
  const onAccount = isOnAccountPayment({ payment_name: facts.payment });
  const customer = facts.customer ?? t('sales.walkIn');
  const proof = <ProofTile proofPayment={detail?.payment_customers} isWaiting={actions.isWaiting} />;

  const [wantsRefund, setRefunding] = useState(false);
  const isRefunding = wantsRefund && actions.canRefund;
  const toggleRefund = () => setRefunding(!isRefunding);
  const { scrollRef, marks } = useMarks();

  return (
    <>
      <SheetHeader
        title={facts.number}
        subtitle={formatSaleDate(facts.createdAt)}
        headerRight={isKnown && <StageChip sale={detail ?? sale} />}
        closeLabel={t('common.close')}
        onClose={onClose}
      />
      <BottomSheetScrollView scrollRef={scrollRef} contentContainerStyle={styles.body}>
        {isKnown && <ProgressLine sale={detail ?? sale} />}
        {actions.isWaiting && proof}
        {error && !detail && <RetryLine message={error.message || t('sales.detailFailed')} onRetry={refetch} />}
        {isKnown && <CustomerTile name={customer} phone={facts.phone} />}
        {(isKnown || isLoading) && <ItemsTile salesId={sale.id} lines={facts.lines} loading={isLoading} />}
        {isKnown && <LedgerTile facts={facts} />}
        <DeliveryTile facts={facts} />
        {!actions.isWaiting && proof}
        {detail && isRefunding && (
          <MarksContext value={marks}>
            <RefundPanel
              salesId={sale.id}
              detail={detail}
              lines={facts.lines}
              onAccount={onAccount}
              onShown={(y) => scrollRef.current?.scrollTo({ y })}
            />
          </MarksContext>
        )}
      </BottomSheetScrollView>
      {isKnown && (
        <OrderBar
          salesId={sale.id}
          detail={detail}
          name={`${facts.number} · ${customer}`}
          total={facts.total}
          actions={actions}
          paidNote={actions.canRefund && facts.total > 0 && t(onAccount ? 'sales.cancelOnAccount' : 'sales.cancelPaid')}
          isRefunding={isRefunding}
          onToggleRefund={toggleRefund}
          onClose={onClose}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ body: { gap: 10, paddingHorizontal: 18, paddingBottom: 12 } });

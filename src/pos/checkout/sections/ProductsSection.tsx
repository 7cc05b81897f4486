import { memo, type ReactNode, useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { EmptyState } from '@/kit/EmptyState';
import { useUi } from '@/kit/KitProvider';
import { DOUBLE_TAP_MS } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import {
  changePosCartLineQty,
  getPosCartNotes,
  reconcilePosCart,
  removePosCartLine,
  retryPosCart,
  retryPosCartLine,
  selectPosCartLines,
  setPosCartLineNote,
  usePosCartStore,
} from '@/pos/cart/cartStore';
import { PosAlerts } from '@/pos/data/alerts';
import { BarcodeScannerComponent } from '@/pos/kit/BarcodeScannerComponent';
import { isBookingLine, isPassLine } from '@/pos/passes/passRules';
import { usePassTexts } from '@/pos/passes/usePassTexts';
import { CartItem } from '../lines/CartItem';
import { Failure, Section } from '../Section';
import type { PassRows } from '../usePassRedemption';
import { NoticeBanner } from './NoticeBanner';

type Props = {
  currency: string;
  isBookingShop: boolean;
  scanBarcodeProduct: boolean;
  passes: PassRows;
  summary: ReactNode;
  onToggleScan: () => void;
  onScanProduct: (text: string) => void;
  onOpenClear: () => void;
};

const showLimit = (message: string) => PosAlerts.info(message);

/** After a tap on minus or on the bin, another button may be under the finger. Ignores a tap on it that follows at once. */
function createLineKeys() {
  const pressedAt = { minus: Number.NEGATIVE_INFINITY, bin: Number.NEGATIVE_INFINITY };
  const isSlipAfter = (key: keyof typeof pressedAt) => performance.now() - pressedAt[key] < DOUBLE_TAP_MS;
  return {
    changeQty(key: string, change: number) {
      if (isSlipAfter('bin')) return;
      if (change < 0) pressedAt.minus = performance.now();
      // A slow phone may still show the minus key when one piece is left.
      const line = usePosCartStore.getState().visible.find(({ _key }) => _key === key);
      if (change > 0 || Number(line?.qty) > 1) changePosCartLineQty(key, change);
    },
    remove(key: string) {
      if (isSlipAfter('minus') || isSlipAfter('bin')) return;
      pressedAt.bin = performance.now();
      removePosCartLine(key);
    },
  };
}

export const ProductsSection = memo(function ProductsSection({ scanBarcodeProduct, passes, ...props }: Props) {
  const { color } = useUi();
  const { t, passWord, holderWord } = usePassTexts();
  // Show changed lines a moment later, so that the total on the "Pay" button changes at once, even on a slow tablet.
  const lines = useDeferredValue(usePosCartStore(selectPosCartLines));
  const summary = useDeferredValue(props.summary);
  const isCartUnread = usePosCartStore((cart) => cart.readFailed);
  const notes = getPosCartNotes();
  const [lineKeys] = useState(createLineKeys);
  // Count only lines whose change can be sent again. A refused change was undone, so `qty` is the server's quantity again.
  const failedCount = lines.filter((line) => line._sync_status === 'FAILED' && line.qty !== line._server_qty).length;
  return (
    <Section
      title="Items"
      right={
        <HeaderButtons
          hasLines={lines.length > 0}
          scanning={scanBarcodeProduct}
          onClear={props.onOpenClear}
          onScan={props.onToggleScan}
        />
      }
    >
      {failedCount > 0 && (
        <View style={styles.failed}>
          <Txt v="smallBold" color={color.danger}>{`${failedCount} ${t('item sync failed')}`}</Txt>
          <Button size="sm" variant="danger" label="Retry Failed Sync" onPress={retryPosCart} />
        </View>
      )}
      <NoticeBanner />
      {scanBarcodeProduct && (
        <View style={styles.scanner}>
          <BarcodeScannerComponent type="barcode" callback={props.onScanProduct} />
        </View>
      )}
      {lines.map((line, index) => {
        const key = line._key;
        const isPass = isPassLine(line, passes.passProductIds);
        const isPassPicked = !!passes.passPicks[key];
        return (
          <CartItem
            key={key}
            line={line}
            currency={props.currency}
            isBookingShop={props.isBookingShop}
            isPass={isPass}
            passWord={passWord}
            holderWord={holderWord}
            initialNote={notes[key]}
            usePassLabel={isBookingLine(line) && !isPass ? passes.usePassLabel : undefined}
            pickedPassName={isPassPicked ? (passes.passPickNames[key] ?? passes.usePassLabel) : undefined}
            coveredAmount={isPassPicked ? passes.coveredAmounts[key] : undefined}
            isFirst={index === 0}
            onChangeQty={lineKeys.changeQty}
            onRemove={lineKeys.remove}
            onRetry={retryPosCartLine}
            onNoteChange={setPosCartLineNote}
            onUsePass={passes.onUsePass}
            onLimit={showLimit}
          />
        );
      })}
      {lines.length > 0 ? (
        summary
      ) : isCartUnread ? (
        <Failure message="The cart could not be loaded." onRetry={reconcilePosCart} />
      ) : (
        <EmptyState icon="shopping-bag" title="No items yet" subtitle="Tap a product to add it" style={styles.empty} />
      )}
    </Section>
  );
});

type HeaderButtonsProps = { hasLines: boolean; scanning: boolean; onClear: () => void; onScan: () => void };

const HeaderButtons = memo(function HeaderButtons({ hasLines, scanning, onClear, onScan }: HeaderButtonsProps) {
  return (
    <>
      {hasLines && <Button size="sm" variant="danger" icon="trash-2" label="Clear" onPress={onClear} />}
      <IconButton
        icon="maximize"
        label="Scan product barcode"
        size={36}
        variant={scanning ? 'primary' : 'soft'}
        onPress={onScan}
      />
    </>
  );
});

const styles = StyleSheet.create({
  failed: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 6 },
  scanner: { height: 160 },
  empty: { paddingVertical: 16 },
});

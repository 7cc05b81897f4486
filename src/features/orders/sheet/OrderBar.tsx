import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePick, useT } from '@/core/i18n/translate';
import { Button, IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudModal, ErrorBanner } from '@/ui/crud/CrudModal';
import { StickyActionBar } from '@/ui/crud/PageActions';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import '@/texts/common';
import '@/texts/orders/sales';
import { useUpdateSaleStatusMutation } from '../api';
import { useOrderAsShown } from '../detailApi';
import type { SaleRecord } from '../records';
import type { orderActions, StatusAction } from './orderActions';

type Props = {
  salesId: number;
  detail?: SaleRecord;
  /** Its number and customer. */
  name: string;
  total: number;
  actions: ReturnType<typeof orderActions>;
  isRefunding: boolean;
  onToggleRefund: () => void;
  onClose: () => void;
};

/** The foot of an order's sheet: its next step in sight, the rarer ones in a menu. */
export function OrderBar({ salesId: id, detail, name, total, actions, isRefunding, onToggleRefund, onClose }: Props) {
  const t = useT();
  const pick = usePick();
  const { tabular } = useUi();
  const updateStatus = useUpdateSaleStatusMutation();
  const asShown = useOrderAsShown(id);
  const [move, cancel] = [useCrudSubmit(), useCrudSubmit()];
  const [over, setOver] = useState<'menu' | 'question'>();
  /** The order as it was when the question came up. */
  const [asked, setAsked] = useState(detail);
  const { secondary, canCancel, canRefund } = actions;
  // Nobody who fills in a refund may ship the order by a slip.
  const primary = isRefunding ? undefined : actions.primary;
  const busy = move.busy || cancel.busy;

  async function moveTo(status: string, shown = detail) {
    if (shown) await asShown(shown);
    await updateStatus({ id, status });
  }
  const runStatus = ({ status, success }: StatusAction) => move.submit(() => moveTo(status), { successMessage: pick(success) });
  async function confirmCancel() {
    if (await cancel.remove(() => moveTo('CANCELED', asked), t('sales.cancelled'))) setOver(undefined);
  }
  function askToCancel() {
    cancel.reset();
    setAsked(detail);
    setOver('question');
  }

  const refund = {
    label: t(isRefunding ? 'sales.hideRefund' : 'sales.refund'),
    icon: 'rotate-ccw',
    onPress: onToggleRefund,
  } as const;
  const menu: CrudAction[] = [];
  if (secondary) {
    const { label, icon } = secondary;
    menu.push({ key: 'move', label: pick(label), icon, disabled: busy, onPress: () => runStatus(secondary) });
  }
  if (canRefund && primary) menu.push({ key: 'refund', ...refund });
  if (canCancel)
    menu.push({ key: 'cancel', label: t('sales.cancel'), icon: 'x-circle', danger: true, disabled: busy, onPress: askToCancel });

  return (
    <>
      {!!move.error && (
        <View style={styles.error}>
          <ErrorBanner message={move.error} />
        </View>
      )}
      <StickyActionBar>
        <View style={styles.bar}>
          <View style={styles.total}>
            <Txt v="tiny">{t('sales.total')}</Txt>
            <Txt v="title" numberOfLines={1} style={tabular}>
              {formatCurrency(total)}
            </Txt>
          </View>
          <View style={styles.buttons}>
            {menu.length > 0 && (
              <IconButton icon="more-horizontal" size={48} label={t('sales.moreActions')} onPress={() => setOver('menu')} />
            )}
            {canRefund && !primary && <Button {...refund} variant={isRefunding ? 'soft' : 'ink'} style={styles.button} />}
            {primary ? (
              <Button
                label={pick(primary.label)}
                icon={primary.icon}
                loading={move.busy}
                disabled={busy}
                onPress={() => runStatus(primary)}
                style={styles.button}
              />
            ) : (
              !actions.primary && <Button variant="surface" label={t('common.close')} onPress={onClose} style={styles.button} />
            )}
            {/* The next step takes the place of the last, or of a closing menu's button, and none can be taken back. */}
            <SlipGuard key={`${primary?.status}:${over}:${total}`} />
          </View>
        </View>
      </StickyActionBar>

      <CrudActionSheet open={over === 'menu'} title={t('sales.actions')} actions={menu} onClose={() => setOver(undefined)} />
      <CrudModal
        open={over === 'question'}
        title={t('sales.cancelTitle')}
        confirmLabel={t('sales.cancel')}
        danger
        cancelLabel={t('sales.keep')}
        isSaving={cancel.busy}
        confirmDisabled={!canCancel}
        errorMessage={cancel.error}
        onClose={() => setOver(undefined)}
        onConfirm={confirmCancel}
      >
        <Txt v="small">{`${name}. ${t('sales.cancelWarning')}`}</Txt>
      </CrudModal>
    </>
  );
}

const styles = StyleSheet.create({
  error: { paddingHorizontal: 18, paddingTop: 6 },
  // Neither an amount nor a button's words may be cut: where both do not fit, the buttons get a line of their own.
  bar: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 8 },
  total: { flexShrink: 0 },
  buttons: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  button: { flexGrow: 1 },
});

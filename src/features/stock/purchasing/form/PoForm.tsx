/*
 * Puts the order form together and connects its parts to the state that comes from `usePoForm`.
 * Picked products and suggestions go into the lines, the rows change those lines, and the footer
 * starts a save as a draft or as an order. The component itself stores just whether its two
 * dialogs are open. Placing an order takes one step more than saving a draft, because the user has
 * to confirm it.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { CrudModal, ErrorBanner } from '@/ui/crud/CrudModal';
import { FirstMark } from '@/ui/crud/FirstMark';
import { FormButton, StickyActionBar } from '@/ui/crud/PageActions';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { EmptySlot, FieldError, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/common';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import { useSupplierOptionsQuery } from '../suppliers/api';
import { HeadFields } from './HeadFields';
import { LineRow } from './LineRow';
import { lineItemKey } from './lines';
import { PoProductPicker } from './PoProductPicker';
import { ReorderSuggestionsModal } from './ReorderSuggestionsModal';
import { TotalsTile } from './TotalsTile';
import { type PoFormStart, usePoForm } from './usePoForm';

export function PoForm({ openSuggestions = false, ...formStart }: PoFormStart & { openSuggestions?: boolean }) {
  const t = useT();
  const { form, highlightedKey, refusalCount, busy, changeLines, addProduct, addSuggestions, save } = usePoForm(formStart);
  const { lines } = form.values;
  // The form stores the supplier's id, and this looks up the record. It is undefined until the
  // options have loaded or while no supplier is chosen, so the parts that receive it must cope
  // without it.
  const supplier = useSupplierOptionsQuery().data?.find(({ id }) => id === form.values.supplier);
  const [suggesting, setSuggesting] = useState(openSuggestions);
  const [confirming, setConfirming] = useState(false);

  // An order without lines cannot be placed, so that button is disabled. The draft button stays
  // enabled, and `save` has to deal with an empty list.
  const footer = (
    <StickyActionBar above={!!form.error && <ErrorBanner message={form.error} />}>
      <FormButton
        variant="surface"
        label={t('po.saveAndOrder')}
        disabled={busy || lines.length === 0}
        onPress={() => setConfirming(true)}
        style={styles.button}
      />
      <FormButton
        label={t(busy ? 'common.saving' : 'po.saveDraft')}
        disabled={busy}
        onPress={() => save('draft')}
        style={styles.button}
      />
    </StickyActionBar>
  );

  // The picker gets product ids, while the suggestions get the keys made by `lineItemKey`. The
  // suggestions dialog is mounted only while it is open, so its own state starts afresh each time.
  // The confirmation stays mounted and is switched by `open`.
  return (
    <DashboardFrame isSaving={busy} footer={footer}>
      <FirstMark after={refusalCount} />
      <FormTile title={formStart.existing?.po_number ?? t('po.new')} hint={t('po.formSubtitle')}>
        <HeadFields form={form} supplier={supplier} />
      </FormTile>

      <FormTile title={t('po.linesTitle', { count: lines.length })} hint={t('po.linesSubtitle')}>
        <PoProductPicker pickedIds={lines.map((line) => line.productId)} onSelect={addProduct} />
        <Button variant="soft" icon="star" label={t('po.reorder.open')} onPress={() => setSuggesting(true)} />
        {lines.length === 0 && <EmptySlot text={t('po.noLinesYet')} />}
        <FieldError message={form.fieldErrors.lines} />
        {lines.map((line, index) => (
          <LineRow key={line.key} line={line} index={index} highlighted={line.key === highlightedKey} changeLines={changeLines} />
        ))}
      </FormTile>

      <TotalsTile form={form} />

      {suggesting && (
        <ReorderSuggestionsModal
          supplierId={form.values.supplier}
          supplierName={supplier?.supplier_name}
          branchId={form.values.branch}
          existingKeys={lines.map(lineItemKey)}
          onClose={() => setSuggesting(false)}
          onAdd={(picks) => {
            setSuggesting(false);
            addSuggestions(picks);
          }}
        />
      )}
      <CrudModal
        open={confirming}
        title={t('po.confirmOrderTitle')}
        description={t('po.confirmOrderBody')}
        confirmLabel={t('po.markOrdered')}
        isSaving={busy}
        onClose={() => setConfirming(false)}
        onConfirm={() => {
          // Closes first, so that an error from the save appears in the form and not behind the
          // dialog.
          setConfirming(false);
          return save('order');
        }}
      />
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ button: { flex: 1, paddingHorizontal: 8 } });

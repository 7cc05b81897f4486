import { use, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { MarksContext, useMark } from '@/kit/marks';
import { CrudModal, ErrorBanner } from '@/ui/crud/CrudModal';
import { StickyActionBar } from '@/ui/crud/PageActions';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { EmptySlot, FieldError, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/common';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import { useSupplierOptionsQuery } from '../suppliers/api';
import { HeadFields } from './HeadFields';
import { LineRow } from './LineRow';
import { lineItem } from './lines';
import { PoProductPicker } from './PoProductPicker';
import { ReorderSuggestionsModal } from './ReorderSuggestionsModal';
import { TotalsTile } from './TotalsTile';
import { type PoFormStart, usePoForm } from './usePoForm';

export function PoForm({ openSuggestions = false, ...start }: PoFormStart & { openSuggestions?: boolean }) {
  const t = useT();
  const { form, highlighted, refusals, busy, changeLines, addProduct, addSuggestions, save } = usePoForm(start);
  const { lines } = form.values;
  const supplier = useSupplierOptionsQuery().data?.find(({ id }) => id === form.values.supplier);
  const [suggesting, setSuggesting] = useState(openSuggestions);
  const [confirming, setConfirming] = useState(false);

  const footer = (
    <StickyActionBar>
      <Button
        variant="surface"
        label={t('po.saveAndOrder')}
        disabled={busy || lines.length === 0}
        onPress={() => setConfirming(true)}
        style={styles.button}
      />
      <Button
        label={t(busy ? 'common.saving' : 'po.saveDraft')}
        disabled={busy}
        onPress={() => save(false)}
        style={styles.button}
      />
    </StickyActionBar>
  );

  return (
    <DashboardFrame isSaving={busy} footer={footer}>
      <FormTile title={start.existing?.po_number ?? t('po.new')} hint={t('po.formSubtitle')}>
        <HeadFields form={form} supplier={supplier} />
      </FormTile>

      <FormTile title={t('po.linesTitle', { count: lines.length })} hint={t('po.linesSubtitle')}>
        <PoProductPicker pickedIds={lines.map((line) => line.productId)} onSelect={addProduct} />
        <Button variant="soft" icon="star" label={t('po.reorder.open')} onPress={() => setSuggesting(true)} />
        {lines.length === 0 && <EmptySlot text={t('po.noLinesYet')} />}
        <FieldError message={form.fieldErrors.lines} />
        {lines.map((line, index) => (
          <LineRow key={line.key} line={line} index={index} highlighted={line.key === highlighted} changeLines={changeLines} />
        ))}
      </FormTile>

      <TotalsTile form={form} />
      {!!form.error && <Refusal key={refusals} message={form.error} />}

      {suggesting && (
        <ReorderSuggestionsModal
          supplierId={form.values.supplier}
          supplierName={supplier?.supplier_name}
          branchId={form.values.branch}
          existingKeys={lines.map(lineItem)}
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
          setConfirming(false);
          return save(true);
        }}
      />
    </DashboardFrame>
  );
}

/** The buttons are in sight wherever the page is scrolled to: a refusal brings up the first marked field, or else itself. */
function Refusal({ message }: { message: string }) {
  const marks = use(MarksContext);
  useEffect(() => marks?.showFirst(), [marks]);
  return (
    <View ref={useMark(true)}>
      <ErrorBanner message={message} />
    </View>
  );
}

const styles = StyleSheet.create({ button: { flex: 1, paddingHorizontal: 8 } });

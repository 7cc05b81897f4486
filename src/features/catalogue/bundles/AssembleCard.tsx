/*
 * Turns a typed quantity and a note into a request that assembles or disassembles bundles. Both
 * buttons call `submit` with their own direction; it validates the quantity, compares the shown
 * stock with a fresh read, and only then sends the mutation. The two buttons share one busy flag,
 * so neither can be pressed while the other's request runs. An invalid quantity and a failed
 * request end up in the same error line.
 */
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Input } from '@/kit/Input';
import { FormButton } from '@/ui/crud/PageActions';
import { FieldRow } from '@/ui/fields/FieldRow';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { useStaleRecordCheck } from '@/ui/hooks/useStaleRecordCheck';
import { FieldError, FormTile } from '@/ui/tiles/FormTile';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/bundles';
import '@/texts/common';
import { bundleRecord, type Direction, useAssembleMutation } from './api';
import type { BundleRecord } from './bundleRecord';
import { bundleErrorMessage } from './errors';

const MAX_QTY = 10_000;

/** The form that packs bundles from the stock of their components, or unpacks packed bundles. */
export function AssembleCard({ bundle }: { bundle: BundleRecord }) {
  const t = useT();
  const toast = useToast();
  const locale = useLocale();
  const assemble = useAssembleMutation();
  const assembling = useOneAtATime();
  const [qtyText, setQtyText] = useState('1');
  const [note, setNote] = useState('');
  const [error, setError] = useState('');
  // After a lost response, the page may still show the old stock, and the user could assemble the bundles a second time.
  const { check } = useStaleRecordCheck({
    live: bundle.stock,
    read: async () => (await bundleRecord.read(bundle.id)).stock,
    // Gives `true` for equal stocks and otherwise a message with the newly read one: if the page
    // shows 12 and the back end has 9, the text names 9.
    compare: (now, shown) => now === shown || `${t('common.statusChanged')} ${t('bundles.assemble.help', { stock: now })}`,
    stale: bundleRecord.stale,
  });

  function submit(direction: Direction) {
    const qty = Number(qtyText);
    // Empty text becomes 0 and letters become NaN, so both are refused here, as is 2.5. Both 1 and
    // 10,000 are accepted.
    if (!Number.isInteger(qty) || qty < 1 || qty > MAX_QTY) return setError(t('bundles.assemble.qtyInvalid'));
    setError('');
    assembling
      .run(async () => {
        // This must come before the mutation: if it throws, nothing is assembled and the `catch`
        // below shows the reason.
        await check();
        // The quantity is positive in both directions; `direction` alone tells packing from
        // unpacking.
        await assemble({ id: bundle.id, qty, note: note.trim(), direction });
        toast.success(t(direction === 'assemble' ? 'bundles.assemble.done' : 'bundles.assemble.undone', { qty }));
      })
      .catch((thrown) => setError(bundleErrorMessage(thrown, locale)));
  }

  return (
    <FormTile title={t('bundles.assemble.title')} hint={t('bundles.assemble.help', { stock: bundle.stock })}>
      <QtyStepper value={qtyText} onChange={setQtyText} min={1} max={MAX_QTY} accessibilityLabel={t('bundles.qty')} />
      <Input
        value={note}
        onChangeText={setNote}
        maxLength={120}
        placeholder={t('bundles.assemble.note')}
        accessibilityLabel={t('bundles.assemble.note')}
      />
      <FieldError message={error} />
      <FieldRow>
        <FormButton block label={t('bundles.assemble.assemble')} disabled={assembling.busy} onPress={() => submit('assemble')} />
        <FormButton
          block
          variant="soft"
          label={t('bundles.assemble.disassemble')}
          disabled={assembling.busy}
          onPress={() => submit('disassemble')}
        />
      </FieldRow>
    </FormTile>
  );
}

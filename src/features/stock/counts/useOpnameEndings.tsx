import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import type { CrudAction } from '@/ui/crud/CrudActionSheet';
import { CrudDeleteConfirm, CrudModal } from '@/ui/crud/CrudModal';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useCrudSubmit } from '@/ui/crud/useCrudSubmit';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import '@/texts/stock/counts';
import { canCancelOpname, canDeleteOpname, type StockOpnameRecord } from './records';

type Options = {
  nameOf: (opname: StockOpnameRecord) => string;
  onCancel: (id: number) => Promise<unknown>;
  onDelete: (id: number) => Promise<unknown>;
};

/** Cancelling and deleting a session: the entries of its menu, and the questions, which belong in the page. */
export function useOpnameEndings({ nameOf, onCancel, onDelete }: Options) {
  const t = useT();
  const copy = useCrudCopy();
  const [asked, setAsked] = useState<StockOpnameRecord>();
  const cancel = useCrudSubmit();
  const removal = useCrudDelete(({ id }: StockOpnameRecord) => onDelete(id), t('opname.deleted'));

  function ask(opname?: StockOpnameRecord) {
    cancel.reset();
    setAsked(opname);
  }

  async function confirmCancel() {
    if (asked && (await cancel.submit(() => onCancel(asked.id), { successMessage: t('opname.canceled') })))
      setAsked((current) => (current === asked ? undefined : current));
  }

  function actionsOf(opname: StockOpnameRecord) {
    const actions: CrudAction[] = [];
    if (canCancelOpname(opname.status))
      actions.push({ key: 'cancel', icon: 'slash', label: t('opname.cancel'), danger: true, onPress: () => ask(opname) });
    if (canDeleteOpname(opname.status))
      actions.push({ key: 'delete', icon: 'trash-2', label: copy('delete'), danger: true, onPress: () => removal.ask(opname) });
    return actions;
  }

  const questions = (
    <>
      <CrudModal
        open={!!asked}
        title={t('opname.cancelTitle')}
        description={t('opname.cancelDescription')}
        confirmLabel={t('opname.cancelConfirm')}
        danger
        cancelLabel={t('opname.keep')}
        isSaving={cancel.busy}
        errorMessage={cancel.error}
        onClose={() => ask()}
        onConfirm={confirmCancel}
      >
        <Txt v="bodyBold">{asked && nameOf(asked)}</Txt>
      </CrudModal>
      <CrudDeleteConfirm {...removal.confirm} title={t('opname.delete')} itemLabel={removal.row && nameOf(removal.row)} />
    </>
  );
  return { actionsOf, questions };
}

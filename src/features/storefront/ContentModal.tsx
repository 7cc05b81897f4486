import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import type { useRecordForm } from '@/ui/crud/useRecordForm';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import type { ContentKind } from './ContentPage';

type Props = {
  kind: ContentKind;
  form: Pick<ReturnType<typeof useRecordForm>, 'isNew' | 'modal' | 'save'>;
  /** The value of each required field, by the name of the field. */
  required: Record<string, unknown>;
  /** The errors of other fields. The form shows them only after the user has pressed "save". */
  otherErrors?: FieldErrors;
  children: ReactNode;
};

/** The form of a `ContentPage`. */
export function ContentModal({ kind, form, required, otherErrors, children }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { isNew } = form;
  const save = () => form.save({ validate: () => ({ ...otherErrors, ...requireFields(required, copy('required')) }) });

  return (
    <CrudModal
      {...form.modal}
      title={t(isNew ? `${kind}.createTitle` : `${kind}.editTitle`)}
      confirmLabel={copy(isNew ? 'create' : 'save')}
      onConfirm={save}
    >
      <FormCanvas>{children}</FormCanvas>
    </CrudModal>
  );
}

import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import { type RecordWrites, type StoredForm, writeRecord } from '@/ui/crud/useStoredForm';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import type { ContentKind } from './ContentPage';

type Props<Values extends object, Payload> = RecordWrites<Values, Payload> & {
  kind: ContentKind;
  form: StoredForm<Values>;
  /** By field, what may not be blank. */
  required: Record<string, unknown>;
  /** Whatever else is wrong. Shown only when the form is saved. */
  faults?: FieldErrors;
  children: ReactNode;
};

/** The form of a `ContentPage`: with an id it changes that record, without one it makes a new one. */
export function ContentModal<Values extends { id?: number }, Payload>(props: Props<Values, Payload>) {
  const { kind, form, required, faults, children } = props;
  const t = useT();
  const copy = useCrudCopy();
  const { id } = form.values;

  const save = () =>
    form.save(() => writeRecord(form, props), {
      validate: () => ({ ...faults, ...requireFields(required, copy('required')) }),
      successMessage: copy(id ? 'saved' : 'created'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? `${kind}.editTitle` : `${kind}.createTitle`)}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>{children}</FormCanvas>
    </CrudModal>
  );
}

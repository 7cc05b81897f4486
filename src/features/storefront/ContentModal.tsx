import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import type { ContentKind } from './ContentPage';

type Props<Payload> = {
  kind: ContentKind;
  form: Pick<CrudForm<{ id?: number }>, 'values' | 'modal' | 'save'>;
  payload: Payload;
  /** By field, what may not be blank. */
  required: Record<string, unknown>;
  /** Whatever else is wrong. Shown only when the form is saved. */
  faults?: FieldErrors;
  create: (payload: Payload) => Promise<unknown>;
  update: (change: { id: number; payload: Payload }) => Promise<unknown>;
  children: ReactNode;
};

/** The form of a `ContentPage`: with an id it changes that record, without one it makes a new one. */
export function ContentModal<Payload>({ kind, form, payload, required, faults, create, update, children }: Props<Payload>) {
  const t = useT();
  const copy = useCrudCopy();
  const { id } = form.values;

  const save = () =>
    form.save(() => (id ? update({ id, payload }) : create(payload)), {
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

import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import '@/texts/example';
import { type Shelf, useSaveShelf } from './exampleApi';

/** A shelf as its form holds it; without one, the blank form. */
export const shelfValues = (shelf?: Shelf) => ({
  id: shelf?.id,
  name: shelf?.name ?? '',
  capacity: String(shelf?.capacity ?? ''),
  active: shelf?.is_active !== 0,
});

export function ExampleForm({ form }: { form: CrudForm<ReturnType<typeof shelfValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const saveShelf = useSaveShelf();
  const { id, name, capacity, active } = form.values;

  const save = () =>
    form.save(() => saveShelf({ id, name: name.trim(), capacity: Number(capacity), is_active: active ? 1 : 0 }), {
      validate: () => requireFields({ name, capacity }, copy('required')),
      successMessage: copy(id ? 'saved' : 'created'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'example.edit' : 'example.add')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <CrudTextField {...form.text('name')} label={t('example.name')} required />
      <NumberField {...form.pick('capacity')} label={t('example.capacity')} maxDigits={6} required />
      <SwitchRow {...form.toggle('active')} title={t('example.inUse')} hint={t('example.inUseHint')} />
    </CrudModal>
  );
}

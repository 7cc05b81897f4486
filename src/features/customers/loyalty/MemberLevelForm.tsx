import { useT } from '@/core/i18n/translate';
import { num, wholeUnlessZero } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import { type StoredForm, writeRecord } from '@/ui/crud/useStoredForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/loyalty';
import { ActiveRow, CountField, notZero } from './fields';
import { fetchLevelNow, type MemberLevel, useCreateMembershipMutation, useUpdateMembershipMutation } from './levelsApi';

export const levelValues = (level?: MemberLevel) => ({
  id: level?.id,
  name: level?.membership_name ?? '',
  grade: wholeUnlessZero(level?.grade),
  minimum: wholeUnlessZero(level?.minimum_transaction),
  color: level?.color ?? '',
  image: level?.membership_image_url ?? '',
  status: level ? num(level.status) : 1,
});

const payloadOf = ({ name, grade, minimum, color, image, status }: ReturnType<typeof levelValues>) => ({
  membership_name: name.trim(),
  grade: num(grade),
  color: color.trim(),
  minimum_transaction: num(minimum),
  status,
  membership_image_url: image.trim() || null,
});

const readNow = (id: number) => fetchLevelNow(id).then(levelValues);

export function MemberLevelForm({ form }: { form: StoredForm<ReturnType<typeof levelValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateMembershipMutation();
  const update = useUpdateMembershipMutation();
  const { id, name, grade } = form.values;

  function save() {
    return form.save(() => writeRecord(form, { readNow, payloadOf, create, update }), {
      validate: () => ({
        ...requireFields({ name, grade }, copy('required')),
        ...notZero('grade', grade, t('rewards.aboveZero')),
      }),
      successMessage: copy(id ? 'saved' : 'created'),
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'levels.edit' : 'levels.new')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('levels.info')}>
          <CrudTextField {...form.text('name')} label={t('levels.name')} placeholder={t('levels.nameExample')} required />
        </FormTile>
        <FormTile title={t('levels.rule')}>
          <CountField
            {...form.pick('grade')}
            label={t('levels.grade')}
            helperText={t('levels.gradeHint')}
            placeholder="1"
            required
          />
          <MoneyField {...form.pick('minimum')} label={t('levels.minimum')} helperText={t('levels.minimumHint')} />
        </FormTile>
        <FormTile title={t('levels.look')}>
          <ActiveRow {...form.pick('status')} hint={t('levels.activeHint')} />
          <CrudTextField
            {...form.text('color')}
            label={t('levels.color')}
            placeholder={t('levels.colorExample')}
            autoCapitalize="none"
          />
          <CrudImageUploadField {...form.text('image')} label={t('levels.image')} onClear={() => form.set({ image: '' })} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}

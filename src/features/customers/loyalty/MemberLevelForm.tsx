import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/loyalty';
import { ActiveRow, CountField, notZero } from './fields';
import type { levelRecord } from './levelsApi';

export function MemberLevelForm({ form }: { form: RecordForm<typeof levelRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, name, grade } = form.values;
  const save = () =>
    form.save({
      validate: () => ({
        ...requireFields({ name, grade }, copy('required')),
        ...notZero('grade', grade, t('rewards.aboveZero')),
      }),
    });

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

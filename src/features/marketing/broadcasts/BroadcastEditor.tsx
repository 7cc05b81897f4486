import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useAllCustomerSegmentsQuery } from '@/features/customers/segments/api';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/marketing/waBroadcasts';
import { AudienceLine } from './AudienceLine';
import { type broadcastRecord, WA_BROADCAST_MESSAGE_MAX as MAX } from './api';
import { NAME_MAX } from './rules';
import { useRefusalHint } from './useRefusalHint';

type Props = {
  form: RecordForm<typeof broadcastRecord>;
  /** Called when the user leaves the editor to create a segment, just before the editor closes. */
  onLeave: () => void;
};

export function BroadcastEditor({ form, onLeave }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { color } = useUi();
  const router = useRouter();
  const segments = useAllCustomerSegmentsQuery();
  const refusalHint = useRefusalHint(form.error);
  const { isNew } = form;
  const { name, segment_id, message } = form.values;

  function save() {
    const { length } = message.trim();
    const tooLong = length > MAX ? t('waBroadcasts.messageTooLong', { max: MAX }) : null;
    const options = {
      validate: () => ({
        ...requireFields({ name, segment_id }, copy('required')),
        message: length > 0 ? tooLong : t('waBroadcasts.messageRequired'),
      }),
      successMessage: t(isNew ? 'waBroadcasts.created' : 'waBroadcasts.updated'),
    };
    return form.save(options, () => form.write().catch(refusalHint.keepRefusal));
  }

  function makeSegment() {
    onLeave();
    form.close();
    router.push('/customer-segments');
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(isNew ? 'waBroadcasts.create' : 'waBroadcasts.editTitle')}
      description={t('waBroadcasts.modalDescription')}
      confirmLabel={t('waBroadcasts.saveDraft')}
      onConfirm={save}
    >
      {refusalHint.box}
      <FormTile title={t('waBroadcasts.tileMessage')}>
        <CrudTextField
          {...form.text('name')}
          label={t('waBroadcasts.fieldName')}
          helperText={t('waBroadcasts.nameHint')}
          placeholder={t('waBroadcasts.namePlaceholder')}
          maxLength={NAME_MAX}
          required
        />
        <CrudTextField
          {...form.text('message')}
          label={t('waBroadcasts.fieldMessage')}
          helperText={t('waBroadcasts.messageHint')}
          placeholder={t('waBroadcasts.messagePlaceholder')}
          maxLength={MAX}
          style={styles.message}
          multiline
          required
        />
        <Txt v="small" color={message.length >= MAX ? color.danger : undefined} style={styles.counter}>
          {`${message.length}/${MAX}`}
        </Txt>
      </FormTile>
      <FormTile title={t('waBroadcasts.tileAudience')}>
        <CrudSelectField
          {...form.pick('segment_id')}
          label={t('waBroadcasts.fieldSegment')}
          placeholder={t('waBroadcasts.chooseSegment')}
          options={(segments.data ?? []).map((segment) => ({
            value: Number(segment.id),
            label: segment.name || `#${segment.id}`,
          }))}
          optionsQuery={segments}
          required
        />
        {segments.data?.length === 0 && (
          <Button size="sm" variant="ghost" label={t('waBroadcasts.noSegments')} onPress={makeSegment} />
        )}
        <AudienceLine segmentId={segment_id} />
      </FormTile>
    </CrudModal>
  );
}

const styles = StyleSheet.create({ message: { minHeight: 120 }, counter: { textAlign: 'right', marginTop: -8 } });

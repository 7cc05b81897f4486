import { StyleSheet } from 'react-native';
import { stillThere } from '@/core/api/fetchRowNow';
import { useT } from '@/core/i18n/translate';
import { useAllCustomerSegmentsQuery } from '@/features/customers/segments/api';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { type StoredForm, writeRecord } from '@/ui/crud/useStoredForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useOpenPage } from '@/ui/hooks/useOpenPage';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/segments';
import '@/texts/marketing/waBroadcasts';
import { AudienceLine } from './AudienceLine';
import {
  fetchWaBroadcast,
  WA_BROADCAST_MESSAGE_MAX as MAX,
  useCreateWaBroadcastMutation,
  useUpdateWaBroadcastMutation,
} from './api';
import { draftValues, NAME_MAX } from './rules';
import { useRefusalHint } from './useRefusalHint';

type Values = ReturnType<typeof draftValues>;

const readNow = async (id: number) => draftValues(stillThere(await fetchWaBroadcast(id)));

const payloadOf = ({ name, segment_id, message }: Values) => ({
  name: name.trim(),
  segment_id: Number(segment_id),
  message: message.trim(),
});

export function BroadcastEditor({ form }: { form: StoredForm<Values> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { color } = useUi();
  const openPage = useOpenPage();
  const segments = useAllCustomerSegmentsQuery();
  const create = useCreateWaBroadcastMutation();
  const update = useUpdateWaBroadcastMutation();
  const hint = useRefusalHint(form.error);
  const { id, name, segment_id, message } = form.values;

  function save() {
    const payload = payloadOf(form.values);
    const tooLong = payload.message.length > MAX ? t('waBroadcasts.messageTooLong', { max: MAX }) : null;
    return form.save(() => writeRecord(form, { readNow, payloadOf, create, update }).catch(hint.note), {
      validate: () => ({
        ...requireFields({ name, segment_id }, copy('required')),
        message: payload.message ? tooLong : t('waBroadcasts.messageRequired'),
      }),
      successMessage: t(id ? 'waBroadcasts.updated' : 'waBroadcasts.created'),
    });
  }

  function makeSegment() {
    form.close();
    openPage('/customer-segments');
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'waBroadcasts.editTitle' : 'waBroadcasts.create')}
      description={t('waBroadcasts.modalDescription')}
      confirmLabel={t('waBroadcasts.saveDraft')}
      onConfirm={save}
    >
      {hint.box}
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
          loading={segments.isLoading}
          required
        />
        {segments.isLoadingError && <RetryLine message={t('segments.loadFailed')} onRetry={segments.refetch} />}
        {segments.data?.length === 0 && (
          <Button size="sm" variant="ghost" label={t('waBroadcasts.noSegments')} onPress={makeSegment} />
        )}
        <AudienceLine segmentId={segment_id} />
      </FormTile>
    </CrudModal>
  );
}

const styles = StyleSheet.create({ message: { minHeight: 120 }, counter: { textAlign: 'right', marginTop: -8 } });

/*
 * Manages the webhook endpoints of a shop: search, add, edit, switch, test, rotate the secret and
 * delete. Two queries feed the page, one for the endpoints and one for the meta data with the
 * quota and the events. Row actions go through the menu or the switch to the forms and mutations.
 * WebhookForm and RotationSheet both report a new secret into one shared state, which
 * SecretOnceSheet shows until it is closed.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { num } from '@/lib/numbers/number';
import { matching } from '@/lib/text/search';
import { BentoNote, BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useLoadMore } from '@/ui/crud/paging';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SecretOnceSheet } from '@/ui/SecretOnceSheet';
import '@/texts/settings/webhooks';
import {
  endpointRecord,
  useDeleteWebhookMutation,
  useUpdateWebhookMutation,
  useWebhookMetaQuery,
  useWebhooksQuery,
  type WebhookEndpoint,
  type WebhookMeta,
} from './api';
import { EndpointRow } from './EndpointRow';
import { endpointTitle, isFailing, isQuotaReached } from './endpointRules';
import { NotForCashiers } from './NotForCashiers';
import { RotationSheet, rotationValues } from './RotationSheet';
import { useTestSend } from './useTestSend';
import { type ShownSecret, WebhookForm } from './WebhookForm';

/**
 * The queries sit in the inner component, so they do not run for a cashier, who gets the closed
 * page instead.
 */
export const WebhooksScreen = () => (
  <NotForCashiers>
    <WebhooksContent />
  </NotForCashiers>
);

function WebhooksContent() {
  const t = useT();
  const router = useRouter();
  const meta = useWebhookMetaQuery();
  const list = useWebhooksQuery();
  const update = useUpdateWebhookMutation();
  const deleteEndpoint = useDeleteWebhookMutation();
  const form = useRecordForm(endpointRecord);
  // Starts with blank values and id 0. The menu entry below opens it with the values of the chosen
  // endpoint, so the sheet must not be opened without them.
  const rotation = useCrudForm(rotationValues());
  const testSend = useTestSend();
  // Tracks the ids whose switch is being saved. The rows receive them as `switchingIds`.
  const switching = useOneTap();
  // Held only in this state. Closing the sheet sets it to undefined, and the secret cannot be
  // shown from here again.
  const [shownSecret, setShownSecret] = useState<ShownSecret>();
  const [search, setSearch] = useState('');

  // The list waits for both queries, even if the endpoints arrive first.
  const isLoading = meta.isLoading || list.isLoading;
  const isFull = isQuotaReached(meta.data);
  // Address and description are joined into one text, so a search can match either of them. A
  // missing description adds nothing.
  const foundEndpoints = matching(list.data ?? [], search, ({ url, description }) => [`${url} ${description ?? ''}`]);
  // Works on the search result, 20 endpoints at a time. `search` is passed along as the value that
  // the paging depends on.
  const { visible, button } = useLoadMore(foundEndpoints, 20, [search]);

  // Sends `is_active` alone, so switching does not write back other fields that may be out of date
  // in the list.
  const switchTo = ({ id }: WebhookEndpoint, is_active: boolean) =>
    switching.run(id, () => update({ id, payload: { is_active } }), t(is_active ? 'webhooks.enabled' : 'webhooks.disabled'));
  // Supplies the menu of a row and the sheets that belong to it. The sheets are rendered at the
  // end of the page, and without them the menu could not appear.
  const menu = useRowMenu({
    titleOf: endpointTitle,
    nameOf: (endpoint) => endpoint.url,
    onEdit: form.edit,
    onDelete: deleteEndpoint,
    deleteTitle: t('webhooks.deleteTitle'),
    deletedMessage: t('webhooks.deleted'),
    more: (endpoint) => [
      {
        key: 'test',
        icon: 'send',
        label: t('webhooks.test'),
        disabled: testSend.runningId !== undefined,
        // While any test is running, this entry is disabled for all endpoints, because `runningId`
        // holds a single id.
        onPress: () => testSend.send(endpoint),
      },
      { key: 'rotate', icon: 'refresh-cw', label: t('webhooks.rotate'), onPress: () => rotation.open(rotationValues(endpoint)) },
      {
        key: 'log',
        icon: 'file-text',
        label: t('webhooks.deliveries'),
        // The log page reads this parameter and limits itself to the endpoint. The tile in Figures
        // opens the same page without it.
        onPress: () => router.push(`/webhook-deliveries?endpoint_id=${endpoint.id}`),
      },
    ],
  });

  // Tells a search without matches from a shop without endpoints, because both leave
  // `foundEndpoints` empty but need different texts.
  const hasAny = !!list.data?.length;
  // Adding needs the meta data, so the button is disabled until it is there, and also at the
  // quota. If only the meta query fails, it gets its own retry line. If the list fails too, that
  // line is left out, because the retry of the list then reloads both.
  return (
    <DashboardFrame
      refreshing={list.isRefetching || meta.isRefetching}
      onRefresh={() => Promise.all([list.refetch(), meta.refetch()])}
      fab={<CrudFab label={t('webhooks.add')} disabled={!meta.data || isFull} onPress={() => form.open()} />}
    >
      <Figures
        endpoints={isLoading ? undefined : list.data}
        meta={meta.data}
        onOpenLog={() => router.push('/webhook-deliveries')}
      />
      {isFull && <BentoNote>{t('webhooks.error.endpointLimit')}</BentoNote>}
      {meta.isError && !meta.data && !list.isError && <RetryLine message={t('webhooks.metaFailed')} onRetry={meta.refetch} />}
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('webhooks.search')} />
      <CrudListState
        isLoading={isLoading}
        error={list.error}
        errorTitle={t('webhooks.loadFailed')}
        onRetry={() => Promise.all([list.refetch(), meta.isError && meta.refetch()])}
        isEmpty={foundEndpoints.length === 0}
        emptyIcon="share-2"
        emptyTitle={t(hasAny ? 'webhooks.noMatchTitle' : 'webhooks.emptyTitle')}
        emptyDescription={t(hasAny ? 'webhooks.noMatchDescription' : 'webhooks.emptyDescription')}
      >
        <BentoRows
          rows={visible}
          Row={EndpointRow}
          switchingIds={switching.busy}
          testingId={testSend.runningId}
          onEdit={form.edit}
          onMenu={menu.open}
          onSwitch={switchTo}
        />
      </CrudListState>
      {button}

      <WebhookForm form={form} meta={meta.data} onSecret={setShownSecret} />
      <RotationSheet form={rotation} onSecret={setShownSecret} />
      {testSend.sheet}
      {menu.sheets}
      <SecretOnceSheet
        secret={shownSecret?.secret}
        subject={shownSecret?.url}
        title={t(shownSecret?.rotated ? 'webhooks.secret.rotatedTitle' : 'webhooks.secret.title')}
        description={t('webhooks.secret.warning')}
        hint={t('webhooks.secret.verifyHint', { header: meta.data?.signature_header || 'X-Korvanta-Signature' })}
        copyLabel={t('webhooks.secret.copy')}
        copyFailedMessage={t('webhooks.secret.copyFailed')}
        onClose={() => setShownSecret(undefined)}
      />
    </DashboardFrame>
  );
}

/**
 * `endpoints` is undefined while loading, which gives a dash instead of a count. A missing limit
 * is shown as '∞'.
 */
function Figures({ endpoints, meta, onOpenLog }: { endpoints?: WebhookEndpoint[]; meta?: WebhookMeta; onOpenLog: () => void }) {
  const t = useT();
  // Undefined and 0 both leave the tile in its normal tone, but 0 is shown as a number and
  // undefined as a dash.
  const failing = endpoints?.filter(isFailing).length;
  return (
    <BentoGrid>
      <BentoCell>
        <BentoTile
          tone="accent"
          icon="share-2"
          label={t('webhooks.endpoints')}
          value={String(endpoints?.length ?? '–')}
          caption={meta && t('webhooks.quota', { count: num(meta.endpoint_count), limit: meta.endpoint_limit ?? '∞' })}
        />
      </BentoCell>
      <BentoCell>
        <BentoTile
          tone={failing ? 'warning' : 'surface'}
          icon="file-text"
          label={t('webhooks.deliveryLog')}
          value={String(failing ?? '–')}
          caption={t('webhooks.failingCaption')}
          onPress={onOpenLog}
        />
      </BentoCell>
    </BentoGrid>
  );
}

/*
 * Shows one webhook delivery in a sheet, with its attempts and payload, and lets the user send it
 * again. The sheet gets just an id and loads the delivery itself; the confirm button starts the
 * redelivery through useOneTap. Closing is left to the parent, which receives the id the sheet was
 * showing when the action began.
 */
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useOneTap } from '@/ui/crud/useOneTap';
import { ThemedText } from '@/ui/primitives/Themed';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/common';
import { useShopTime } from '@/ui/hooks/useShopTime';
import '@/texts/settings/webhooks';
import { useRedeliverMutation, useWebhookDeliveryQuery, type WebhookDelivery } from './api';
import { DeliveryStatus } from './DeliveryStatus';
import { EndpointResponse, responseFigures } from './EndpointResponse';

type Id = WebhookDelivery['id'];

/** `onClose` gets the id of the delivery, because the user may open another delivery during a redelivery. */
export function DeliverySheet({ id, onClose }: { id?: Id; onClose: (id?: Id) => void }) {
  const t = useT();
  const { data: delivery, error, refetch } = useWebhookDeliveryQuery(id);
  const redeliver = useRedeliverMutation();
  const oneTap = useOneTap();

  // `id` here is the value from the render in which the button was pressed. If the user opens
  // delivery 8 while 7 is being sent again, onClose still gets 7, and the parent can leave the
  // sheet of 8 open. The sheet stays open when oneTap.run gives a falsy result.
  async function doRedeliver({ id: deliveryId }: WebhookDelivery) {
    if (await oneTap.run(deliveryId, () => redeliver(deliveryId), t('webhooks.redelivered'))) onClose(id);
  }

  // The sheet is open for any id except undefined, so an id of 0 would count too. The confirm
  // action is undefined until the delivery has loaded. The busy state is looked up by id, so a
  // running redelivery of another delivery does not mark this one as saving.
  return (
    <CrudModal
      open={id !== undefined}
      title={t('webhooks.deliveryDetail')}
      description={delivery?.event_type}
      confirmLabel={t('webhooks.redeliver')}
      cancelLabel={t('common.done')}
      isSaving={delivery && oneTap.busy.includes(delivery.id)}
      onConfirm={delivery && (() => doRedeliver(delivery))}
      onClose={() => onClose(id)}
    >
      {!delivery && error && <RetryLine message={error.message} onRetry={refetch} />}
      {delivery ? <Detail delivery={delivery} /> : <SkeletonRows count={3} withIcon={false} />}
    </CrudModal>
  );
}

/**
 * Rendered only once the delivery is there. The payload is tested with `!= null`, so a payload of
 * 0, false or an empty object is still printed, while null and undefined hide the whole section.
 */
function Detail({ delivery }: { delivery: WebhookDelivery }) {
  const t = useT();
  const timeOf = useShopTime();
  return (
    <>
      <DeliveryStatus status={delivery.status} />
      <Txt v="smallBold" numberOfLines={2}>
        {delivery.endpoint_url}
      </Txt>
      <ThemedText type="code" selectable>
        {delivery.event_id}
      </ThemedText>
      {rowsOf(delivery.attempts_log).map((attempt) => (
        <Inset key={attempt.attempt_no} style={styles.attempt}>
          <Txt v="smallBold">
            {t('webhooks.attemptLine', { n: attempt.attempt_no, ...responseFigures(attempt.status_code, attempt.latency_ms) })}
          </Txt>
          <Txt v="tiny">{timeOf(attempt.created_at)}</Txt>
          <EndpointResponse response={attempt} lines={4} />
        </Inset>
      ))}
      {delivery.event != null && (
        <>
          <Txt v="bodyBold" accessibilityRole="header">
            {t('webhooks.payload')}
          </Txt>
          <Inset>
            <ThemedText type="code" selectable style={styles.payload}>
              {JSON.stringify(delivery.event, null, 2)}
            </ThemedText>
          </Inset>
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({ attempt: { gap: 4 }, payload: { fontSize: 11 } });

/*
 * Runs a webhook test and keeps its outcome for display. `send` marks the endpoint as running,
 * waits for the mutation, and then either stores the result, which opens the sheet, or shows a
 * toast. Closing the sheet clears the stored result, since the sheet is open exactly while there
 * is one.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudModal } from '@/ui/crud/CrudModal';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/common';
import '@/texts/settings/webhooks';
import { useTestWebhookMutation, type WebhookEndpoint, type WebhookTestResult } from './api';
import { EndpointResponse, responseFigures } from './EndpointResponse';

/** Sends a test event to an endpoint. Render `sheet`, which shows the response, in the page. */
export function useTestSend() {
  const t = useT();
  const toast = useToast();
  const testEndpoint = useTestWebhookMutation();
  // The id is stored instead of a boolean, so a list can tell which of its rows is being tested.
  const [runningId, setRunningId] = useState<number>();
  const [result, setResult] = useState<WebhookTestResult & { url: string }>();

  async function send({ id, url }: WebhookEndpoint) {
    setRunningId(id);
    try {
      // A test that the endpoint itself failed also arrives here, with `ok` false, and opens the
      // sheet. Only a thrown error reaches the toast. The url is added from the endpoint because
      // the sheet shows it and the result type has no such field.
      setResult({ ...(await testEndpoint(id)), url });
    } catch (error) {
      toast.error(failureText(error, t('webhooks.error.generic')));
    }
    // Reached after a success and after a failure, because the catch block does not throw again.
    setRunningId(undefined);
  }

  const sheet = (
    <CrudModal
      open={!!result}
      title={t('webhooks.testResult')}
      cancelLabel={t('common.done')}
      onClose={() => setResult(undefined)}
    >
      {result && (
        <>
          <StatusChip label={t(result.ok ? 'webhooks.testOk' : 'webhooks.testFailed')} tone={result.ok ? 'success' : 'danger'} />
          <Txt v="smallBold" numberOfLines={2}>
            {result.url}
          </Txt>
          <Txt v="small">{t('webhooks.testLine', responseFigures(result.status_code, result.latency_ms))}</Txt>
          <EndpointResponse response={result} lines={6} />
        </>
      )}
    </CrudModal>
  );
  return { send, runningId, sheet };
}

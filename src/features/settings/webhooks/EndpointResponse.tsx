import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { ThemedText } from '@/ui/primitives/Themed';
import type { WebhookResponse } from './api';

/** Returns the values for texts about the status code and the response time of an endpoint. */
export const responseFigures = (code?: number | null, latency?: number | null) => ({
  code: code ?? '-',
  latency: latency ?? '-',
});

/** The reason for a failure and the response of the endpoint, if they are known. */
export function EndpointResponse({ response: { error, response_excerpt }, lines }: { response: WebhookResponse; lines: number }) {
  const { color } = useUi();
  return (
    <>
      {!!error && (
        <Txt v="small" color={color.danger}>
          {error}
        </Txt>
      )}
      {!!response_excerpt && (
        <ThemedText type="code" numberOfLines={lines}>
          {response_excerpt}
        </ThemedText>
      )}
    </>
  );
}

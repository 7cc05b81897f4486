/*
 * Formats and shows what an endpoint answered to a webhook: its figures, the error and an excerpt
 * of the response.
 */
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { ThemedText } from '@/ui/primitives/Themed';
import type { WebhookResponse } from './api';

/**
 * `??` replaces only null and undefined, so a latency of 0 stays 0.
 */
export const responseFigures = (code?: number | null, latency?: number | null) => ({
  code: code ?? '-',
  latency: latency ?? '-',
});

/**
 * An empty error or excerpt renders nothing.
 */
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

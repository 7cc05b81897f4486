import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { ThemedText } from '@/ui/primitives/Themed';
import type { WebhookAnswer } from './api';

/** For the texts that name an endpoint's status code and how long it took. */
export const answerFigures = (code?: number | null, latency?: number | null) => ({ code: code ?? '-', latency: latency ?? '-' });

/** Why a send failed and what the endpoint wrote back, as far as either is known. */
export function Answer({ answer: { error, response_excerpt }, lines }: { answer: WebhookAnswer; lines: number }) {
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

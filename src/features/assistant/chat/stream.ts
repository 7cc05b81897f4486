import { appEnv } from '@/core/config/appEnv';
import { isRecord, parseJson } from '@/lib/http';
import { type SseEvent, sseReader } from '@/lib/sse';

/** A message as the back end reads and writes it. Its own go back as they came. */
export type ChatTurnMessage = {
  role: 'user' | 'assistant' | 'tool';
  content?: string | null;
  tool_calls?: unknown[];
  tool_call_id?: string;
  name?: string;
};
export type ChatStreamEvent = SseEvent;
/** A tool action before which the back end has stopped. */
export type ToolConfirmation = { id: string; tool?: string; fn?: string; args?: unknown };
export type Approvals = Record<string, true>;

export const REQUEST_FAILED = 'Korvanta AI request failed.';

export const buildMcpApiUrl = (path: string) => appEnv.apiBaseUrl + path.replace(/^\/+/, '');

/** What stands in a reply where a text should. */
export const wordsIn = (value: unknown): string => (typeof value === 'string' ? value : '');

export async function readResponseError(response: Response): Promise<string> {
  const text = await response.text().catch(() => '');
  if (!text) return `Chat request failed (${response.status})`;
  const body = parseJson(text);
  return (isRecord(body) && wordsIn(body.message)) || text.slice(0, 240);
}

type Turn = {
  token: string;
  shopUsername: string;
  messages: ChatTurnMessage[];
  approvals?: Approvals;
  onEvent: (event: ChatStreamEvent) => void;
};

/** An answer that came in one piece, told as the events of a streamed one. */
async function tellWhole(response: Response, onEvent: Turn['onEvent']) {
  const parsed = parseJson(await response.text());
  const { status, message, data } = isRecord(parsed) ? parsed : ({} as Record<string, unknown>);
  if (status === false) throw new Error(wordsIn(message) || REQUEST_FAILED);
  const content = (isRecord(data) && wordsIn(data.reply)) || wordsIn(message) || 'Korvanta AI completed the request.';
  onEvent({ event: 'assistant_start', data: {} });
  onEvent({ event: 'assistant_message', data: { message: { role: 'assistant', content } } });
  onEvent({ event: 'done', data: {} });
}

/** One turn of the assistant, in one request and never a second: its tools may have changed the shop already. */
export async function runAiChatStream({ token, shopUsername, messages, approvals = {}, onEvent }: Turn): Promise<void> {
  async function post(path: string, body: object) {
    const headers = {
      'Content-Type': 'application/json',
      Authorization: `Bearer ${token}`,
      ...(shopUsername && { 'X-Korvanta-Shop-Username': shopUsername }),
    };
    const response = await fetch(buildMcpApiUrl(path), { method: 'POST', headers, body: JSON.stringify(body) });
    if (!response.ok) throw new Error(await readResponseError(response));
    return response;
  }

  if (typeof ReadableStream === 'undefined') {
    const prompt = messages.findLast(({ role }) => role === 'user')?.content ?? '';
    return tellWhole(await post('mcp/chat', { prompt }), onEvent);
  }

  const response = await post('mcp/chat/stream', { messages, approvals });
  if (!response.headers.get('content-type')?.includes('text/event-stream')) return tellWhole(response, onEvent);
  const take = sseReader(onEvent);
  const reader = response.body?.getReader?.();
  if (!reader) return take(new Uint8Array(await response.arrayBuffer()));
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) take(piece.value);
}

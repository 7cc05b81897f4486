/*
 * Runs the assistant's conversations and stores their threads. A request passes through `payer`,
 * which checks the shop, and then through `turn`, a generator that looks at the last message and
 * yields named events. The streaming route sends these events one by one through `eventStream`,
 * while the plain route runs the generator to its end and keeps the last assistant message. The
 * server holds no state between turns: the client sends the messages and approvals again each
 * time, and saves threads through separate routes.
 */
import { randomUUID } from 'node:crypto';
import { ReadableStream } from 'node:stream/web';
import type { Context } from 'hono';
import { hoursAgo } from '../../data/times';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { DISCLAIMER, planFor, TOOLS, type ToolCall } from './script';
import { chargeUsage, MODEL } from './wallet';

type Message = { role: string; content?: string; tool_calls?: ToolCall[]; tool_call_id?: string; name?: string };
/**
 * Each item is an event name with optional data. `eventStream` sends an empty object if there is
 * no data.
 */
type Events = Generator<[event: string, data?: object]>;

/** The pause between two parts of a response. The pause is long enough to watch the response grow. */
const EVENT_MS = 25;

const listIn = (messages: unknown): Message[] => (Array.isArray(messages) ? messages : []);

function* say(store: Store, shopRow: Row, answer: string): Events {
  const content = `${answer}\n\n${DISCLAIMER}`;
  yield ['assistant_start'];
  // Each part keeps the white space after its word, so the joined parts give the content again.
  // For example, "Stok habis" is sent as "Stok " and "habis".
  for (const delta of content.match(/\S+\s*/g) ?? []) yield ['token', { delta }];
  yield ['assistant_message', { message: { role: 'assistant', content } }];
  // The charge comes after the whole message, and once for each answer. A turn that pauses for
  // approval does not reach it.
  chargeUsage(store, shopRow);
  // The token count is an estimate of one token for four characters, rounded up: 10 characters
  // count as 3.
  yield ['usage', { model: MODEL, completion_tokens: Math.ceil(content.length / 4) }];
  yield ['done'];
}

function* callTool(store: Store, shopRow: Row, call: ToolCall, approved: boolean): Events {
  const { id, name, args } = call;
  const { label: tool, writes, run } = TOOLS[name];
  // A tool that writes must not run before the user agrees. The turn ends here without a result,
  // and the client continues it by sending the same messages with an approval for this id.
  if (writes && !approved) {
    yield ['confirm_required', { id, tool, fn: name, args }];
    return yield ['paused'];
  }
  yield ['tool_start', { tool }];
  const text = run(store, shopRow, call);
  yield ['tool_result', { tool, ok: true }];
  yield ['tool_message', { message: { role: 'tool', tool_call_id: id, name, content: JSON.stringify({ text }) } }];
  yield* say(store, shopRow, text);
}

/** Continues a conversation after a question, or after the user has approved or refused the call of a tool. */
function* turn(store: Store, shopRow: Row, messages: Message[], approvals: Record<string, unknown>): Events {
  // The last message decides what happens. An open tool call is run or put up for approval, a tool
  // message is answered as a cancelled action, and other content is treated as a new question.
  const last = messages.at(-1);
  const waiting = last?.tool_calls?.[0];
  if (waiting) return yield* callTool(store, shopRow, waiting, approvals[waiting.id] === true);
  if (last?.role === 'tool') return yield* say(store, shopRow, 'Baik, dibatalkan. Tidak ada yang diubah.');
  const plan = planFor(String(last?.content ?? ''));
  if (typeof plan === 'string') return yield* say(store, shopRow, plan);
  const call = { id: `call_${randomUUID()}`, ...plan };
  yield ['assistant_start'];
  // The call is sent as a message so that the client can keep it and return it later. Its id is
  // the key under which `approvals` is read.
  yield ['assistant_message', { message: { role: 'assistant', content: '', tool_calls: [call] } }];
  yield* callTool(store, shopRow, call, false);
}

function eventStream(events: Events): Response {
  const body = new ReadableStream({
    async pull(controller) {
      await new Promise((resolve) => setTimeout(resolve, EVENT_MS));
      // One step of the generator runs for each pull, so tools and charges take effect while the
      // response is being read, not before.
      const { done, value } = events.next();
      if (done) controller.close();
      else controller.enqueue(new TextEncoder().encode(`event: ${value[0]}\ndata: ${JSON.stringify(value[1] ?? {})}\n\n`));
    },
  });
  return new Response(body as BodyInit, { headers: { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-cache' } });
}

export const aiChat: Domain = (shop) => {
  const { api, store } = shop;
  for (const [question, hours] of [
    ['Usulkan ide promo akhir bulan', 75],
    ['Apa saja yang bisa kamu bantu?', 3],
  ] as const) {
    // Both questions must be ones that `planFor` answers with text. If it returned a tool call,
    // the stored message would contain "[object Object]".
    const messages = [
      { role: 'user', content: question },
      { role: 'assistant', content: `${planFor(question)}\n\n${DISCLAIMER}` },
    ];
    store.add('ai-threads', { shop_id: 1, title: question, messages, last_message_at: hoursAgo(hours) });
  }

  /** Checks the balance only for a new question, so that the assistant can finish a response that it has begun. */
  function payer(c: Context, messages: Message[]): Row {
    const shopRow = shop.caller(c).shop;
    // A shop without a settings row may use the assistant, because only an explicit `false`
    // switches it off.
    if (store.where('ai-settings', 'shop_id', shopRow.id)[0]?.ai_enabled === false)
      throw new Refusal(403, 'AI_DISABLED', 'Asisten AI sedang dinonaktifkan untuk toko ini');
    if (messages.at(-1)?.role === 'user' && !shopRow.ai_wallet.unlimited && shopRow.ai_wallet.available <= 0)
      throw new Refusal(402, 'AI_BALANCE_EMPTY', 'Saldo AI habis');
    return shopRow;
  }

  api.post('/mcp/chat/stream', async (c) => {
    const body = await bodyOf(c);
    const messages = listIn(body.messages);
    // `payer` runs before the stream is created, so a refusal reaches the client as an ordinary
    // error and not inside the event stream.
    return eventStream(turn(store, payer(c, messages), messages, Object(body.approvals)));
  });
  api.post('/mcp/chat', async (c) => {
    const messages = [{ role: 'user', content: String((await bodyOf(c)).prompt ?? '') }];
    // A turn with a tool yields two assistant messages: an empty one with the call, then the
    // answer. If the tool needs approval, only the empty one exists, and the fallback text is
    // sent.
    const [, lastMessage] =
      [...turn(store, payer(c, messages), messages, {})].findLast(([event]) => event === 'assistant_message') ?? [];
    return c.json(ok({ reply: (lastMessage as { message: Message }).message.content || 'Perubahan perlu disetujui di chat.' }));
  });
  api.post('/mcp/chat/title', async (c) => {
    shop.caller(c);
    const question = String(listIn((await bodyOf(c)).messages)[0]?.content ?? '')
      .replace(/\s+/g, ' ')
      .trim();
    // The title has at most 40 characters: the first one, in upper case, and up to 39 more.
    return c.json(ok({ title: question.charAt(0).toUpperCase() + question.slice(1, 40) }));
  });

  const threadOf = (c: Context) => shop.rowFor(shop.caller(c).shop, 'ai-threads', c.req.param('id'));
  const written = async (c: Context) => {
    const { title, messages } = await bodyOf(c);
    // Only the title and messages come from the request. The server sets the time, which decides
    // the order of the list.
    return { title: String(title ?? ''), messages: listIn(messages), last_message_at: new Date().toISOString() };
  };
  api.get('/ai-chat/threads', (c) => {
    const threads = store.where('ai-threads', 'shop_id', shop.caller(c).shop.id);
    return c.json(ok(threads.toSorted((a, b) => b.last_message_at.localeCompare(a.last_message_at))));
  });
  api.post('/ai-chat/threads', async (c) =>
    c.json(ok(store.add('ai-threads', { shop_id: shop.caller(c).shop.id, ...(await written(c)) }))),
  );
  api.get('/ai-chat/threads/:id', (c) => c.json(ok(threadOf(c))));
  api.put('/ai-chat/threads/:id', async (c) => c.json(ok(store.change(threadOf(c), await written(c)))));
  api.post('/ai-chat/threads/:id/usage', async (c) =>
    c.json(ok(store.add('ai-usage', { thread_id: threadOf(c).id, usage: await bodyOf(c) }))),
  );
};

import { runAiChatStream } from './stream';

async function runTurn(response: Response) {
  const fetch = jest.fn(async (_address: unknown, _init?: RequestInit) => response);
  globalThis.fetch = fetch;
  const events: unknown[] = [];
  await runAiChatStream({
    token: 't',
    shopUsername: '',
    messages: [{ role: 'user', content: 'Halo' }],
    onEvent: ({ event, data }) => events.push((data.message as { content?: string })?.content ?? event),
  }).catch((error) => events.push(`failed: ${error.message}`));
  return { events, requests: fetch.mock.calls.map(([address, init]) => ({ path: String(address).split('/api/')[1], ...init })) };
}

test.each([
  [200, '{"status":true,"data":{"reply":"Hai"}}', ['assistant_start', 'Hai', 'done']],
  [200, 'oops', ['assistant_start', 'Korvanta AI completed the request.', 'done']],
  [200, '<html>Wi-Fi login</html>', ['failed: Korvanta AI request failed.']],
  [200, '{"status":false}', ['failed: Korvanta AI request failed.']],
  [502, '', ['failed: Chat request failed (502)']],
  [402, '{"message":"Saldo habis"}', ['failed: Saldo habis']],
  [500, 'x'.repeat(300), [`failed: ${'x'.repeat(240)}`]],
])('a response with status %i that is not a stream becomes events or an error (%#)', async (status, body, expected) => {
  const { events, requests } = await runTurn(new Response(body, { status }));
  expect(events).toEqual(expected);
  expect(requests).toEqual([
    {
      path: 'mcp/chat/stream',
      method: 'POST',
      headers: { 'Content-Type': 'application/json', Authorization: 'Bearer t' },
      body: '{"messages":[{"role":"user","content":"Halo"}],"approvals":{}}',
    },
  ]);
});

test('without streaming, the app sends one request with only the text, and throws an error if the back end refuses it', async () => {
  const refusal = new Response('{"status":false,"message":"Tidak bisa"}');
  const { ReadableStream } = globalThis;
  Object.assign(globalThis, { ReadableStream: undefined });
  const turn = runTurn(refusal);
  Object.assign(globalThis, { ReadableStream });
  expect(await turn).toMatchObject({
    events: ['failed: Tidak bisa'],
    requests: [{ path: 'mcp/chat', body: '{"prompt":"Halo"}' }],
  });
});

type Meddling = (send: () => Promise<Response>) => Promise<Response>;

/**
 * Changes how the shop responds to matching requests, such as "PUT https://…/faqs/4". Returns a function that makes the shop
 * respond normally again.
 */
export function meddle(requests: RegExp, meddling: Meddling) {
  const realFetch = globalThis.fetch;
  let on = true;
  globalThis.fetch = (...request) => {
    const [address, { method = 'GET' } = {}] = request;
    return on && requests.test(`${method} ${address}`) ? meddling(async () => realFetch(...request)) : realFetch(...request);
  };
  return () => {
    on = false;
  };
}

export const noLine: Meddling = () => Promise.reject(new Error('No network'));
export const loseReply: Meddling = (send) => send().then(() => noLine(send));
/** The shop handles matching requests at once, but the app gets no response until you call the returned function. */
export function holdReplies(address: RegExp) {
  let open = () => {};
  const gate = new Promise<void>((resolve) => {
    open = resolve;
  });
  const stop = meddle(address, async (send) => {
    const response = await send();
    await gate;
    return response;
  });
  return () => {
    stop();
    open();
  };
}
export const answerWith =
  (status: number, body: object): Meddling =>
  async () =>
    new Response(JSON.stringify(body), { status });

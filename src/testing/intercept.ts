type Interceptor = (send: () => Promise<Response>) => Promise<Response>;

/** `requests` matches the method and the address of a request, such as "PUT https://…/faqs/4". */
export function intercept(requests: RegExp, interceptor: Interceptor) {
  const realFetch = globalThis.fetch;
  let isActive = true;
  globalThis.fetch = (...request) => {
    const [address, { method = 'GET' } = {}] = request;
    return isActive && requests.test(`${method} ${address}`)
      ? interceptor(async () => realFetch(...request))
      : realFetch(...request);
  };
  return () => {
    isActive = false;
  };
}

export const noConnection: Interceptor = () => Promise.reject(new Error('No network'));
export const loseResponse: Interceptor = (send) => send().then(() => noConnection(send));
/** The sample shop handles matching requests at once, but the app gets no response until you call the returned function. */
export function holdResponses(address: RegExp) {
  let release = () => {};
  const gate = new Promise<void>((resolve) => {
    release = resolve;
  });
  const stop = intercept(address, async (send) => {
    const response = await send();
    await gate;
    return response;
  });
  return () => {
    stop();
    release();
  };
}
export const respondWith =
  (status: number, body: object): Interceptor =>
  async () =>
    new Response(JSON.stringify(body), { status });

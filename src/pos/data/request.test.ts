import { setPosHost } from '@/pos/host/bridge';
import { PosAlerts } from './alerts';
import { allCart, updateCart } from './api';
import { type PosRequest, posFetch, posRequest } from './request';
import { useUserStore } from './session';
import { createSharedRequests } from './sharedRequests';
import { followTokens, setUnauthorizedHandler } from './unauthorized';

type Answer = { status?: number; body?: unknown };
let respond: (token: string) => Answer | Promise<Answer>;
let requests: { method?: string; url: string; token: string }[];
const refresh = jest.fn();
const exit = jest.fn();
const signOut = jest.fn();

const hostAs = (via?: string) => {
  setPosHost({ mode: 'owner', apiUrl: 'https://shop.test/', refresh, exit } as never);
  useUserStore.getState().setUser({ token: 'old', via, user: { id: 7, shop_id: 1 } });
};

beforeAll(followTokens);
beforeEach(() => {
  requests = [];
  respond = () => ({ body: { status: true, data: requests.length } });
  for (const mock of [refresh, exit, signOut]) mock.mockReset();
  setUnauthorizedHandler(signOut);
  setPosHost(null);
  useUserStore.getState().setUser({ token: 'old', user: { id: 7, shop_id: 1 } });
  globalThis.fetch = async (input, init) => {
    const token = new Headers(init?.headers).get('Authorization')?.replace('Bearer ', '') ?? '';
    requests.push({ method: init?.method, url: String(input), token });
    const { status = 200, body = {} } = await respond(token);
    return new Response(typeof body === 'string' ? body : JSON.stringify(body), { status });
  };
});
afterEach(() => jest.restoreAllMocks());

const get = (request: Partial<PosRequest> = {}) =>
  new Promise<Parameters<PosRequest['callback']>>((callback) =>
    posFetch({
      method: 'get',
      url: 'https://shop.test/api/x',
      token: 'old',
      ...request,
      callback: (...args) => callback(args),
    }),
  );
const tokens = () => requests.map((request) => request.token);

test('the callback gets accepted, refused and lost requests', async () => {
  respond = () => ({ body: { status: false, message: 'Stok habis', data: [1] } });
  expect(await get()).toEqual([[1], { status: false, message: 'Stok habis', data: [1] }, null]);

  respond = () => ({ status: 422, body: { message: 'Keranjang kosong' } });
  const [data, response, refusal] = await get({ method: 'post' });
  expect([data, response]).toEqual([null, null]);
  expect(refusal).toMatchObject({ message: 'Keranjang kosong', response: { status: 422 } });

  respond = () => ({ status: 502, body: '<html>' });
  const broken = (await get())[2];
  expect([PosAlerts.isServerRejection(refusal), PosAlerts.isServerRejection(broken)]).toEqual([true, false]);
  expect(PosAlerts.apiErrorMessage(null, broken)).toBe('The server could not answer. Please try again.');

  respond = () => Promise.reject(new TypeError('Network request failed'));
  const lost = (await get())[2];
  expect(lost).not.toHaveProperty('response');
  expect(PosAlerts.apiErrorMessage(null, lost)).toBe('Please check your connection and try again.');
});

test.each(['null', '[1]', '"ok"', '', '{}', '{"error":"blocked"}', '{"status":"ok"}'])(
  'a response with status 200 and the body %j counts as a lost response',
  async (body) => {
    respond = () => ({ body });
    const [data, response, error] = await get({ method: 'post' });
    expect([data, response, error?.response]).toEqual([null, null, undefined]);
    expect(error?.message).toBe('Please check your connection and try again.');
  },
);

test('a refusal with the body null stays a refusal, and null rows are removed from a list', async () => {
  respond = () => ({ status: 409, body: 'null' });
  expect((await get())[2]?.response).toEqual({ status: 409, data: {} });
  respond = () => ({ body: { status: true, data: [null, { id: 1 }] } });
  expect((await get())[0]).toEqual([{ id: 1 }]);
});

test('a courier’s response without `status` is accepted only for a relayed request', async () => {
  const body = { success: true, pricing: [{ price: 9 }] };
  respond = () => ({ body });
  expect([(await get({ relayed: true }))[1], (await get())[1]]).toEqual([body, null]);
});

test.each<[Pick<PosRequest, 'method' | 'timeoutMs'>, number]>([
  [{ method: 'get' }, 25_000],
  [{ method: 'post' }, 120_000],
  [{ method: 'post', timeoutMs: 15_000 }, 15_000],
])('without a response, the request %j fails after %i ms', async (request, limit) => {
  jest.useFakeTimers();
  respond = () => new Promise(() => {});
  const onResult = jest.fn();
  posRequest({ url: 'https://shop.test/', ...request }).then(onResult);
  await jest.advanceTimersByTimeAsync(limit - 1);
  expect(onResult).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  jest.useRealTimers();
  expect(onResult.mock.lastCall[0].error).not.toHaveProperty('response');
});

test('if the callback throws an error while it handles a good response, it is called again with that error', async () => {
  const errors: unknown[] = [];
  const error = new Error('no such row');
  await new Promise<void>((done) =>
    posFetch({
      method: 'get',
      url: 'https://shop.test/',
      callback: (...args) => {
        errors.push(args[2]);
        if (errors.length === 1) throw error;
        done();
      },
    }),
  );
  expect(errors).toEqual([null, error]);
});

test('equal reads share one request, until a write starts', async () => {
  const cart = (token: string) => new Promise((done) => allCart(done, { token }, { query: 'cart_session:eq=a' }));
  expect(await Promise.all([cart('old'), cart('old'), cart('other')])).toEqual([1, 1, 2]);
  expect(await cart('old')).toBe(1);
  expect(requests).toHaveLength(2);

  // A read that runs during a write still gets its response, but the next read must not reuse it.
  const [before] = await Promise.all([
    cart('third'),
    new Promise((done) => updateCart(done, { token: 'old', cart_id: 'a/b' }, { qty: 2 })),
  ]);
  expect(requests.find((request) => request.method === 'PUT')?.url).toMatch(/\/api\/pos\/cart\/a%2Fb$/);
  expect(await cart('third')).not.toBe(before);
});

test('a good result is reused as long as `ttlMs` allows, but a failure is never reused', async () => {
  let now = 0;
  const shared = createSharedRequests<{ ok: boolean }>({ now: () => now });
  const task = jest.fn(async () => ({ ok: true }));
  for (const [time, ttlMs] of [
    [0, 1500],
    [1000, 1500],
    [1000, 0],
    [1000, 1500],
    [2600, 1500],
  ]) {
    now = time;
    await shared.run('cart', task, { ttlMs });
  }
  expect(task).toHaveBeenCalledTimes(4);

  await shared.run('orders', async () => ({ ok: false }), { ttlMs: 1500 });
  await expect(shared.run('orders', () => Promise.reject(new Error()), { ttlMs: 1500 })).rejects.toThrow();
  expect(shared.size()).toBe(1);
});

describe('a refused token', () => {
  const accept = (good: string) => (token: string) => (token === good ? { body: { data: 'fine' } } : { status: 401 });

  test('of the owner is renewed once for all requests, also for one that still has the old token', async () => {
    hostAs('owner');
    respond = accept('new');
    refresh.mockImplementation(async () => {
      useUserStore.getState().setUser({ ...useUserStore.getState().user, token: 'new' });
      return 'new';
    });
    const responses = await Promise.all([get(), get(), get({ method: 'post' })]);
    expect(responses.map(([data]) => data)).toEqual(['fine', 'fine', 'fine']);
    expect(refresh).toHaveBeenCalledTimes(1);
    expect((await get())[0]).toBe('fine');
    expect(refresh).toHaveBeenCalledTimes(1);
    expect(exit).not.toHaveBeenCalled();
  });

  test.each<[string, string | null, string[]]>([
    ['not renewed', null, ['old']],
    ['refused again', 'worse', ['old', 'worse']],
  ])('of the owner closes the till if the token is %s', async (_, renewed, sent) => {
    hostAs('owner');
    respond = accept('new');
    refresh.mockResolvedValue(renewed);
    expect((await get())[2]?.response?.status).toBe(401);
    expect(tokens()).toEqual(sent);
    expect(exit).toHaveBeenCalledTimes(1);
  });

  test('of the owner that cannot be renewed without a connection leaves the till open, and is renewed next time', async () => {
    hostAs('owner');
    respond = accept('new');
    refresh.mockRejectedValueOnce(new Error('No connection')).mockResolvedValue('new');
    const error = (await get())[2];
    expect([error?.message, error?.response]).toEqual(['Please check your connection and try again.', undefined]);
    expect((await get())[0]).toBe('fine');
    expect(exit).not.toHaveBeenCalled();
  });

  test('of another user is not replaced with the owner’s token', async () => {
    respond = accept('new');
    hostAs('pin');
    await get();
    hostAs('owner');
    await get({ token: 'a shopper' });
    const late = get();
    useUserStore.getState().setUser({ token: 'next', via: 'owner', user: { id: 8, shop_id: 2 } });
    await late;
    expect(refresh).not.toHaveBeenCalled();
    expect(tokens()).toEqual(['old', 'a shopper', 'old']);
  });

  test('signs out a till that runs without the dashboard, once for many refusals, but never for a shopper’s token', async () => {
    const clock = jest.spyOn(performance, 'now');
    respond = accept('new');
    clock.mockReturnValue(10_000);
    await get({ token: 'a shopper' });
    expect(signOut).not.toHaveBeenCalled();
    for (const time of [10_000, 11_000, 14_000]) {
      clock.mockReturnValue(time);
      expect((await get())[2]?.response?.status).toBe(401);
    }
    expect(signOut).toHaveBeenCalledTimes(2);
  });
});

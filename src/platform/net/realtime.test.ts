import { applySocketToken, makeSocket } from './realtime';

/** Simulates the socket of socket.io, which is active from `connect` until `disconnect`, or until it gives up. */
jest.mock('socket.io-client', () => ({
  io: () =>
    Object.assign(new (require('node:events').EventEmitter)(), {
      auth: {},
      active: false,
      connect: jest.fn(function (this: { active: boolean }) {
        this.active = true;
      }),
      disconnect(this: { active: boolean }) {
        this.active = false;
      },
    }),
}));

test.each([
  ['no token', undefined, false, null, 'noop', []],
  ['a first token', undefined, false, 'a', 'connect', ['connect']],
  ['the same token', 'a', true, 'a', 'noop', []],
  ['the same token after a disconnect', 'a', false, 'a', 'connect', ['connect']],
  ['another token', 'a', true, 'b', 'reconnect', ['disconnect', 'connect']],
  ['a removed token', 'a', true, '', 'disconnect', ['disconnect']],
])('the socket connects or disconnects correctly with %s', (_, before, active, token, result, steps) => {
  const done: string[] = [];
  const step = (name: string) => () => done.push(name);
  const socket = { auth: before ? { token: before } : {}, active, connect: step('connect'), disconnect: step('disconnect') };
  expect(applySocketToken(socket as never, token)).toBe(result);
  expect(done).toEqual(steps);
  expect(socket.auth).toEqual(token ? { token } : {});
});

describe('a socket without a connection', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  function openSocket(renew?: Parameters<typeof makeSocket>[1]) {
    const socket = makeSocket('http://shop.test/', renew);
    applySocketToken(socket, 'a');
    const giveUp = (event = 'connect_error', reason?: string) => Object.assign(socket, { active: false }).emit(event, reason);
    /** Returns the seconds until the socket connects again, or "never" if it takes more than five minutes. */
    const pause = async () => {
      for (let seconds = 1; seconds <= 300; seconds += 1) {
        await jest.advanceTimersByTimeAsync(1000);
        if (socket.active) return seconds;
      }
      return 'never';
    };
    return { socket, giveUp, pause };
  }

  test('connects again after a pause that doubles, and is short again after a stable connection', async () => {
    const { socket, giveUp, pause } = openSocket(() => Promise.reject(new Error('No connection')));
    const pauses = [];
    for (let i = 0; i < 8; i += 1) {
      socket.emit('connect');
      giveUp('disconnect', 'io server disconnect');
      pauses.push(await pause());
    }
    expect(pauses).toEqual([1, 2, 4, 8, 16, 32, 60, 60]);
    socket.emit('connect');
    jest.advanceTimersByTime(60_000);
    giveUp('disconnect', 'io server disconnect');
    expect(await pause()).toBe(1);
  });

  test('renews its refused token before it connects again', async () => {
    const { socket, giveUp, pause } = openSocket(async (refused) => `after ${refused}`);
    giveUp();
    await pause();
    expect(socket.auth).toEqual({ token: 'after a' });
  });

  test('does not connect again if the user signs out while the token is renewed', async () => {
    const { socket, giveUp, pause } = openSocket(async () => {
      applySocketToken(socket, null);
      return 'b';
    });
    giveUp();
    expect(await pause()).toBe('never');
  });

  test('renews no token while socket.io itself still tries to connect', async () => {
    const renew = jest.fn();
    openSocket(renew).socket.emit('connect_error');
    await jest.advanceTimersByTimeAsync(120_000);
    expect(renew).not.toHaveBeenCalled();
  });
});

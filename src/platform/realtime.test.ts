import { applyToken } from './realtime';

test.each([
  ['nothing while idle', undefined, false, null, 'noop', []],
  ['the first token', undefined, false, 'a', 'connect', ['connect']],
  ['the same token', 'a', true, 'a', 'noop', []],
  ['the same token after a disconnect', 'a', false, 'a', 'connect', ['connect']],
  ['another token', 'a', true, 'b', 'reconnect', ['disconnect', 'connect']],
  ['no token any more', 'a', true, '', 'disconnect', ['disconnect']],
])('%s', (_, before, active, token, result, steps) => {
  const done: string[] = [];
  const step = (name: string) => () => done.push(name);
  const socket = { auth: before ? { token: before } : {}, active, connect: step('connect'), disconnect: step('disconnect') };
  expect(applyToken(socket as never, token)).toBe(result);
  expect(done).toEqual(steps);
  expect(socket.auth).toEqual(token ? { token } : {});
});

/*
 * Replaces the global `crypto` so that the fallback runs too. The table reads the real one before
 * any test replaces it.
 */
import { newRequestId } from './requestId';

test.each([undefined, globalThis.crypto])('a request id is a random UUID, even if the device has no `crypto`', (crypto) => {
  Object.defineProperty(globalThis, 'crypto', { value: crypto, configurable: true });
  const ids = [newRequestId(), newRequestId()];
  for (const id of ids) expect(id).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  expect(ids[0]).not.toBe(ids[1]);
});

import { createSwrCache } from './swrCache';

test('callers share one request, and data is loaded again only if it is old or `force` is set', async () => {
  let time = 0;
  let loads = 0;
  const cache = createSwrCache<number>({ ttlMs: 100, now: () => time });
  const load = (force = false) => cache.load('a', () => ({ ok: true, data: ++loads }), { force });
  expect(cache.peek('a')).toBeUndefined();
  expect(await Promise.all([load(), load(true)])).toEqual([1, 1]);
  time = 99;
  expect([await load(), await load(true)]).toEqual([1, 2]);
  expect(await Promise.all([load(true), load()])).toEqual([3, 3]);
  time = 199;
  expect([await load(), cache.peek('b')]).toEqual([4, undefined]);
  time = 50; // the phone's clock was set back
  expect(await load()).toBe(5);
});

test('after a failed load, the cache returns the old data, and loads again at the next call', async () => {
  let time = 0;
  const cache = createSwrCache<string>({ ttlMs: 100, now: () => time });
  await cache.load('a', () => ({ ok: true, data: 'old' }));
  time = 100;
  expect(await cache.load('a', () => ({ ok: false, data: 'refused' }))).toBe('old');
  expect(await cache.load('a', () => Promise.reject(new Error('lost')))).toBe('old');
  expect(await cache.load('a', () => ({ ok: true, data: 'new' }))).toBe('new');
});

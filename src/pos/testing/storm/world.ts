/** Makes a run repeatable: random numbers come from a seed, and the time jumps from one timer to the next. */

import { setImmediate } from 'node:timers';

export function chanceFrom(seed: number) {
  let state = Math.imul(seed, 0x9e3779b1);
  /** The random number generator "Mulberry32". */
  const random = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const between = (min: number, max: number) => min + Math.floor(random() * (max - min + 1));
  return {
    random,
    between,
    happens: (odds: number) => random() < odds,
    oneOf: <Thing>(things: readonly Thing[]): Thing => things[between(0, things.length - 1)],
  };
}
export type Chance = ReturnType<typeof chanceFrom>;

export const sleep = (delay: number) => new Promise<void>((resolve) => setTimeout(resolve, delay));

export async function runInSimulatedTime(
  run: () => Promise<void>,
  replacements: { fetch: typeof fetch; random: () => number },
): Promise<void> {
  let now = 0;
  let timersMade = 0;
  const timers = new Map<number, { at: number; work: () => void }>();
  const began = Date.now();
  const undo = [
    replaceProperty(globalThis, 'setTimeout', (work: () => void, delay = 0) => {
      timers.set(++timersMade, { at: now + Math.max(delay, 0), work });
      return timersMade;
    }),
    replaceProperty(globalThis, 'clearTimeout', (timer: number) => timers.delete(timer)),
    replaceProperty(globalThis, 'fetch', replacements.fetch),
    replaceProperty(performance, 'now', () => now),
    replaceProperty(Date, 'now', () => began + now),
    replaceProperty(Math, 'random', replacements.random),
  ];
  try {
    let isOver = false;
    const running = run();
    const end = () => {
      isOver = true;
    };
    running.then(end, end);
    for (;;) {
      // Finish all work that waits for no timer, before the clock moves.
      await new Promise(setImmediate);
      if (isOver) return await running;
      if (timers.size === 0) throw new Error('The till waits for something that will never come');
      const [timer, { at, work }] = [...timers].reduce((first, other) => (other[1].at < first[1].at ? other : first));
      timers.delete(timer);
      now = at;
      work();
    }
  } finally {
    for (const restore of undo) restore();
  }
}

function replaceProperty(owner: object, name: string, value: unknown): () => void {
  const before = Object.getOwnPropertyDescriptor(owner, name);
  Object.defineProperty(owner, name, { value, configurable: true, writable: true });
  return () => void (before ? Object.defineProperty(owner, name, before) : Reflect.deleteProperty(owner, name));
}

import { pause } from '../time/pause';

/** Waits for some work, but no longer than this many milliseconds. Whether it went well does not matter. */
export const within = (limit: number, work: Promise<unknown>): Promise<unknown> =>
  Promise.race([work.catch(() => {}), pause(limit)]);

import { pause } from '../time/pause';

/** Waits for some work, but at most `limit` milliseconds. Errors are ignored. */
export const within = (limit: number, work: Promise<unknown>): Promise<unknown> =>
  Promise.race([work.catch(() => {}), pause(limit)]);

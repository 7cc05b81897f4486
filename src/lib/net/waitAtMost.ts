import { pause } from '../time/pause';

/** Waits for a task, but not longer than this time. Errors are ignored. */
export const waitAtMost = (milliseconds: number, task: Promise<unknown>): Promise<unknown> =>
  Promise.race([task.catch(() => {}), pause(milliseconds)]);

import { pause } from '../time/pause';

export const waitAtMost = (milliseconds: number, task: Promise<unknown>): Promise<unknown> =>
  Promise.race([task.catch(() => {}), pause(milliseconds)]);

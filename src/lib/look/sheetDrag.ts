/** In points, and in points a second. */
export const SHEET_DISMISS_DISTANCE = 110;
export const SHEET_DISMISS_VELOCITY = 900;

/** Whether a panel that a finger lets go leaves: pulled down this far, or thrown this fast after more than `least`. */
export function isThrown(travel: number, speed: number, least = 0): boolean {
  'worklet';
  return travel > SHEET_DISMISS_DISTANCE || (speed > SHEET_DISMISS_VELOCITY && travel > least);
}

/** In points. */
export const SHEET_DISMISS_DISTANCE = 110;
/** In points per second. */
export const SHEET_DISMISS_VELOCITY = 900;

/** Whether a sheet closes when the finger lets go. */
export function isThrown(travel: number, speed: number, minTravel = 0): boolean {
  'worklet';
  return travel > SHEET_DISMISS_DISTANCE || (speed > SHEET_DISMISS_VELOCITY && travel > minTravel);
}

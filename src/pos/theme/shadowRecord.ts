/** Returns all five shadow properties, so that the record completely replaces another shadow record. */
export const shadowRecord = (
  color: string,
  [width, height]: [number, number],
  opacity: number,
  blur: number,
  elevation: number,
) => ({
  shadowColor: color,
  shadowOffset: { width, height },
  shadowOpacity: opacity,
  shadowRadius: blur,
  elevation,
});

export type Shadow = ReturnType<typeof shadowRecord>;

export const NO_SHADOW = shadowRecord('transparent', [0, 0], 0, 0, 0);

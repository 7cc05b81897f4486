const MAX_KEYS = 200;

export type TapGuard = { allow: (key: string | number, at?: number) => boolean };

/** Refuses a second tap on the same thing within `windowMs`, because the second tap is probably a mistake. */
export function createTapGuard(windowMs = 350, clock = () => performance.now()): TapGuard {
  const allowedAt = new Map<string, number>();
  return {
    allow(key, at) {
      const now = at !== undefined && Number.isFinite(at) ? at : clock();
      if (now - (allowedAt.get(String(key)) ?? Number.NEGATIVE_INFINITY) < windowMs) return false;
      allowedAt.set(String(key), now);
      if (allowedAt.size > MAX_KEYS) allowedAt.delete(allowedAt.keys().next().value!);
      return true;
    },
  };
}

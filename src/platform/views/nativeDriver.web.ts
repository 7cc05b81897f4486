/** A browser has no native driver. With it, a repeating animation would run only once. */
export const nativeDriver = false;

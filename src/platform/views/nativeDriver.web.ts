/** A browser has no native driver. With `true`, a repeating animation would run only once. */
export const nativeDriver = false;

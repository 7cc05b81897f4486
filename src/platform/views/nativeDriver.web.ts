/** A browser has no native driver. If this were true, a repeating animation would run only once. */
export const nativeDriver = false;

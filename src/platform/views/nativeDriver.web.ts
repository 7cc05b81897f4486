/** A browser has no such driver, and an endless animation that asks for one runs only once. */
export const nativeDriver = false;

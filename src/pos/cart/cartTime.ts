// Read `performance.now()` first. Otherwise START could be below 0 in tests where both clocks are the same.
const running = performance.now();
const START = Date.now() - running;

/** Milliseconds since 1970. Unlike `Date.now()`, this time never jumps when the phone sets its clock. */
export const cartTime = (): number => Math.round(START + performance.now());

// Read `performance.now()` before `Date.now()`. In tests, both may use one simulated clock, and START must not be negative.
const running = performance.now();
const START = Date.now() - running;

/** The time in milliseconds. Unlike `Date.now()`, this time never jumps when the phone sets its clock. */
export const cartTime = (): number => Math.round(START + performance.now());

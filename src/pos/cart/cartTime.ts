// Read `performance.now()` before `Date.now()`. In tests, both may use one simulated clock, and START_TIME must not be negative.
const uptime = performance.now();
const START_TIME = Date.now() - uptime;

/** The time in milliseconds. Unlike `Date.now()`, this time never jumps when the phone sets its clock. */
export const cartTime = (): number => Math.round(START_TIME + performance.now());

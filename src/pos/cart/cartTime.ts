// In unit tests, `performance.now` is `Date.now`. Read `performance.now()` first, so that START_TIME is not negative.
const uptime = performance.now();
const START_TIME = Date.now() - uptime;

/** The time in milliseconds. Unlike `Date.now()`, this time never jumps when the phone sets its clock. */
export const cartTime = (): number => Math.round(START_TIME + performance.now());

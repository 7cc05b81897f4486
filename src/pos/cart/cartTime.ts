// In this order: where both are one clock, this must not come out below 0, before any time that a line may hold.
const running = performance.now();
const START = Date.now() - running;

/** Milliseconds since 1970 that never jump: a phone may set its clock at any moment. */
export const cartTime = (): number => Math.round(START + performance.now());

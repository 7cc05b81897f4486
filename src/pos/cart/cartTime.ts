const START = Date.now() - performance.now();

/** Milliseconds since 1970 that never jump: a phone may set its clock at any moment. */
export const cartTime = (): number => Math.round(START + performance.now());

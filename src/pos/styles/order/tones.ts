export const GREEN = '#15803D';
export const RED = '#DC2626';
export const AMBER = '#B45309';
/** Of an add button that has just been pressed. */
export const ADDED_GREEN = '#16A34A';

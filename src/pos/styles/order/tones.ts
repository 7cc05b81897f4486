export const GREEN = '#15803D';
export const RED = '#DC2626';
export const AMBER = '#B45309';
/** The colour of an add button right after it was pressed. */
export const ADDED_GREEN = '#16A34A';

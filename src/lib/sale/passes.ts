/** A pass runs for a period, holds a number of uses, or both. */
export const PASS_KINDS = ['TIME', 'CREDITS', 'HYBRID'] as const;
export type PassKind = (typeof PASS_KINDS)[number];

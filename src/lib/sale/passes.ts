/** A pass is valid for a period (TIME), for a number of uses (CREDITS), or for both (HYBRID). */
export const PASS_KINDS = ['TIME', 'CREDITS', 'HYBRID'] as const;
export type PassKind = (typeof PASS_KINDS)[number];

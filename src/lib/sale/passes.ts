/** TIME passes have a period that can be renewed, CREDITS passes a number of uses, and HYBRID passes both. */
export const PASS_KINDS = ['TIME', 'CREDITS', 'HYBRID'] as const;
export type PassKind = (typeof PASS_KINDS)[number];

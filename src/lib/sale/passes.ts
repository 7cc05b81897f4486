/** A TIME pass has a period that can be renewed. A CREDITS pass has a number of uses. A HYBRID pass has both. */
export const PASS_KINDS = ['TIME', 'CREDITS', 'HYBRID'] as const;
export type PassKind = (typeof PASS_KINDS)[number];

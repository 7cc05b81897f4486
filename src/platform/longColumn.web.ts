/** A browser lays out all the children of a flexible box again when one is added; in a plain block, only that one. */
export const longColumn = { display: 'block' };

/** A browser lays out all the children of a flexible box again when one is added; in a plain block, only that one. */
export const longColumn = { display: 'block' };

/** Rows out of sight are passed over: else each key typed on the page has all of them painted again. */
export const longColumnRow = { contentVisibility: 'auto', containIntrinsicSize: 'auto 80px' };

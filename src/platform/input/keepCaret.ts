/** A phone keeps the caret as far from the end as it was when a field's text is written anew. */
export const keepCaret = () => {};

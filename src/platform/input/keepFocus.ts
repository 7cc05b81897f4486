/** Props for a control whose press must leave the focus where it is. A finger on a phone never takes it. */
export const keepFocus = {};

/** Props for a control that must not take the focus when it is pressed. On a phone, a press does not take the focus. */
export const keepFocus = {};

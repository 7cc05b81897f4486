/** Props for a control that must not take the focus when it is pressed. On a phone, a press never takes the focus. */
export const keepFocus = {};

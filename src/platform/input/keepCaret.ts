/** Does nothing on a phone, where the app cannot place the cursor. `typedNumber` avoids rewrites that would misplace it. */
export const keepCaret = () => {};

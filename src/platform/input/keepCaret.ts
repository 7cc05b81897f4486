/** Does nothing, because the app cannot place the cursor on a phone. `typedNumber` avoids texts that would move the cursor. */
export const keepCaret = () => {};

/** Does nothing on a phone. There, `typedNumber` avoids texts that would move the cursor. */
export const keepCaret = () => {};

/** Characters in a line of a 58 mm printer. */
export const RECEIPT_WIDTH = 32;
export const RULE = '-'.repeat(RECEIPT_WIDTH);

/** Puts a typed text on one line. Otherwise, a line break in a guest's note could add a false line, such as "LUNAS" (paid). */
export function oneLine(text: unknown): string {
  const line = String(text ?? '').replace(/\s*[\r\n]\s*/g, ' ');
  // Many spaces in a row could also begin a new line, because the printer wraps the text at the edge of the paper.
  return line.length > RECEIPT_WIDTH ? line.replace(/(\S)\s{2,}/g, '$1 ') : line;
}

/** Wraps a text after exactly 32 characters, even inside a word. */
export function toWrappedLines(prefix = '', value: unknown = ''): string[] {
  const text = oneLine(prefix + (oneLine(value) || '-'));
  return Array.from({ length: Math.ceil(text.length / RECEIPT_WIDTH) }, (_, i) =>
    text.slice(i * RECEIPT_WIDTH, (i + 1) * RECEIPT_WIDTH),
  );
}

/** Aligns the value with the right edge. If label and value do not fit on one line, the value goes on the next line. */
export const toAmountRow = (label = '', value = ''): string =>
  label.length + value.length >= RECEIPT_WIDTH ? `${label}\n${value}` : label + value.padStart(RECEIPT_WIDTH - label.length);

export const toCenteredText = (text = ''): string =>
  ' '.repeat(Math.max(0, Math.floor((RECEIPT_WIDTH - text.length) / 2))) + text.slice(0, RECEIPT_WIDTH);

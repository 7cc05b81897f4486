/** Characters in a line of a 58 mm printer. */
export const RECEIPT_WIDTH = 32;
export const RULE = '-'.repeat(RECEIPT_WIDTH);

/** For whatever people have typed: a line break in a guest's note would print a dish that nobody pays, or "LUNAS". */
export function oneLine(text: unknown): string {
  const line = String(text ?? '').replace(/\s*[\r\n]\s*/g, ' ');
  // So would blanks that fill the paper up to its edge.
  return line.length > RECEIPT_WIDTH ? line.replace(/(\S)\s{2,}/g, '$1 ') : line;
}

/** Cut at the paper's edge, not at blanks. */
export function toWrappedLines(prefix = '', value: unknown = ''): string[] {
  const text = oneLine(prefix + (oneLine(value) || '-'));
  return Array.from({ length: Math.ceil(text.length / RECEIPT_WIDTH) }, (_, i) =>
    text.slice(i * RECEIPT_WIDTH, (i + 1) * RECEIPT_WIDTH),
  );
}

/** The value ends in the last column; where both do not fit, it stands on a line of its own. */
export const toAmountRow = (label = '', value = ''): string =>
  label.length + value.length >= RECEIPT_WIDTH ? `${label}\n${value}` : label + value.padStart(RECEIPT_WIDTH - label.length);

export const toCenteredText = (text = ''): string =>
  ' '.repeat(Math.max(0, Math.floor((RECEIPT_WIDTH - text.length) / 2))) + text.slice(0, RECEIPT_WIDTH);

type Cell = string | number | boolean | null | undefined;

export type CsvFile = { name: string; text: string };
export type CsvColumn<Row> = [title: string, value: (row: Row) => Cell];

function csvEscape(value: Cell): string {
  const text = String(value ?? '');
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

/** Writes every value as it comes: free text goes through `safeCell` first. */
export function buildCsv<Row>(columns: readonly CsvColumn<Row>[], rows: readonly Row[]): string {
  const line = (cells: Cell[]) => cells.map(csvEscape).join(',');
  const lines = rows.map((row) => line(columns.map(([, value]) => value(row))));
  return `${line(columns.map(([title]) => title))}\n${lines.join('\n')}`;
}

/** Keeps a spreadsheet from running what somebody typed as a formula. Not for amounts, which may be negative. */
export const safeCell = (value: unknown): string => String(value ?? '').replace(/^[=+\-@]/, "'$&");

/** Quotes count anywhere in a cell, and only the comma separates. */
function readCells(text: string): string[][] {
  const lines: string[][] = [];
  let cells: string[] = [];
  let cell = '';
  let quoted = false;
  for (let i = 0; i <= text.length; i++) {
    const sign = text[i];
    if (sign === '"') {
      if (quoted && text[i + 1] === '"') cell += text[++i];
      else quoted = !quoted;
    } else if (sign === undefined || (!quoted && (sign === ',' || sign === '\n'))) {
      cells.push(cell.trim());
      cell = '';
      if (sign === ',') continue;
      lines.push(cells);
      cells = [];
    } else cell += sign;
  }
  return lines;
}

type Table = {
  headers: string[];
  rows: Record<string, string>[];
  /** Counts from 1 to the first row with more in it than there are titles, as a price of "15,000" makes it. */
  overlong?: number;
};

/** A table as records under the titles of its first row. Cells are trimmed, empty rows dropped; it never fails. */
export function parseCsv(text: string): Table {
  const [headers = [], ...lines] = readCells(text.replace(/\r\n?/g, '\n')).filter((cells) => cells.some(Boolean));
  const rows = lines.map((cells) => Object.fromEntries(headers.map((title, i) => [title, cells[i] ?? ''])));
  return { headers, rows, overlong: lines.findIndex((cells) => cells.slice(headers.length).some(Boolean)) + 1 || undefined };
}

/** One name, without a way into another folder. */
export const csvFileName = (name: string): string => (name.endsWith('.csv') ? name : `${name}.csv`).replace(/[/\\]/g, '-');

/** Without the byte-order mark, spreadsheets read UTF-8 as something older. */
export const withByteOrderMark = (text: string): string => (text.startsWith('\ufeff') ? text : `\ufeff${text}`);

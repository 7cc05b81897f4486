type Cell = string | number | boolean | null | undefined;

export type CsvFile = { name: string; text: string };
export type CsvColumn<Row> = [title: string, value: (row: Row) => Cell];

function csvEscape(value: Cell): string {
  const text = String(value ?? '');
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

/** Does not remove formulas, so call `safeCell` for each text that a user has typed. */
export function buildCsv<Row>(columns: readonly CsvColumn<Row>[], rows: readonly Row[]): string {
  const toLine = (cells: Cell[]) => cells.map(csvEscape).join(',');
  const lines = rows.map((row) => toLine(columns.map(([, value]) => value(row))));
  return `${toLine(columns.map(([title]) => title))}\n${lines.join('\n')}`;
}

/** Prevents a spreadsheet from running a typed text as a formula. Do not use this for amounts: -500 would become '-500. */
export const safeCell = (value: unknown): string => String(value ?? '').replace(/^[=+\-@]/, "'$&");

/** Quotes can start anywhere in a cell. Only commas separate the cells of a line. */
function readCells(text: string): string[][] {
  const lines: string[][] = [];
  let cells: string[] = [];
  let cell = '';
  let isQuoted = false;
  for (let i = 0; i <= text.length; i++) {
    const character = text[i];
    if (character === '"') {
      if (isQuoted && text[i + 1] === '"') cell += text[++i];
      else isQuoted = !isQuoted;
    } else if (character === undefined || (!isQuoted && (character === ',' || character === '\n'))) {
      cells.push(cell.trim());
      cell = '';
      if (character === ',') continue;
      lines.push(cells);
      cells = [];
    } else cell += character;
  }
  return lines;
}

type Table = {
  headers: string[];
  rows: Record<string, string>[];
  /** The number of the first row with too many cells, for example because of a price like 15,000. The titles are row 0. */
  overlong?: number;
};

/** Drops empty rows. The titles in the first row become the keys of the records. */
export function parseCsv(text: string): Table {
  const [headers = [], ...lines] = readCells(text.replace(/\r\n?/g, '\n')).filter((cells) => cells.some(Boolean));
  const rows = lines.map((cells) => Object.fromEntries(headers.map((title, i) => [title, cells[i] ?? ''])));
  const overlongIndex = lines.findIndex((cells) => cells.slice(headers.length).some(Boolean));
  return { headers, rows, overlong: overlongIndex < 0 ? undefined : overlongIndex + 1 };
}

/** Replaces slashes, so that the name cannot lead to another folder. */
export const csvFileName = (name: string): string => (name.endsWith('.csv') ? name : `${name}.csv`).replace(/[/\\]/g, '-');

/** Some spreadsheets recognise UTF-8 only by a byte-order mark. */
export const withByteOrderMark = (text: string): string => (text.startsWith('\ufeff') ? text : `\ufeff${text}`);

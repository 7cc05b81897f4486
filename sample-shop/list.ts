/*
 * Answers the queries of list and detail requests from rows in memory. `listRows` narrows the
 * given rows by filters and search, sorts them, cuts out one page, and passes each remaining row
 * to `showRow`, which attaches relations and drops unselected columns. Filters, search and sorting
 * run on the stored rows and follow relations through `valuesAt`, so they can use columns that the
 * response leaves out. The caller must pass only rows that the user may see.
 */
import type { Row, Store } from './store';

type ListResponse = {
  data: Row[];
  metadata: { item_total: number; page_total: number; page: number; has_next_page: boolean; has_prev_page: boolean };
};

type Relation = { name: string; inner: Relation[] };

/** Parses "[products.product_images,sellers.[customers,branches]]" as a tree. */
function parseRelations(text: string): Relation[] {
  // `list` and `path` share this position and call each other. For "[a.b,c.[d,e]]", `path` reads
  // "a", takes "b" as its inner relation, stops at the comma, and then gives "c" an inner `list`
  // that ends at the first "]".
  let at = 0;
  const list = (): Relation[] => {
    const found: Relation[] = [];
    while (at < text.length && text[at] !== ']') {
      if (text[at] === ',' || text[at] === ' ' || text[at] === '[') {
        at += 1;
        continue;
      }
      found.push(path());
    }
    // Steps over the "]", so that the list around this one does not end at the same bracket.
    at += 1;
    return found;
  };
  const path = (): Relation => {
    const start = at;
    while (at < text.length && !'.,]'.includes(text[at])) at += 1;
    const name = text.slice(start, at).trim();
    if (text[at] !== '.') return { name, inner: [] };
    at += 1;
    if (text[at] !== '[') return { name, inner: [path()] };
    at += 1;
    return { name, inner: list() };
  };
  return list();
}

function withRelations(store: Store, table: string, row: Row, relations: Relation[]): Row {
  // Works on a copy, because `related` returns the stored rows themselves and relations must not
  // be written into them.
  const full: Row = { ...row };
  for (const { name, inner } of relations) {
    const found = store.related(table, row, name);
    if (!found) continue;
    const rows = found.rows.map((other) => withRelations(store, found.table, other, inner));
    // Two paths may start with the same relation, so keep what the first path has added to its rows.
    if (found.many) full[name] = rows.map((other, i) => ({ ...full[name]?.[i], ...other }));
    else full[name] = rows[0] ? { ...full[name], ...rows[0] } : null;
  }
  return full;
}

/** Returns all values of a field. The path may lead through relations. */
function valuesAt(store: Store, table: string, row: Row, path: string[]): unknown[] {
  const [head, ...rest] = path;
  if (rest.length === 0) return [row[head]];
  // Lets a path name its own table, so "product_variants.price" on `product-variants` reads the
  // column `price`.
  if (head === table.replaceAll('-', '_')) return valuesAt(store, table, row, rest);
  const found = store.related(table, row, head);
  // An unknown relation yields no values, so this path matches no filter, not even `isNull`.
  return found ? found.rows.flatMap((other) => valuesAt(store, found.table, other, rest)) : [];
}

const asText = (value: unknown) => (value === true ? '1' : value === false ? '0' : String(value ?? ''));
const isTrue = (value: string) => value === '1' || value === 'true';

function like(pattern: string): (value: unknown) => boolean {
  // Escapes the special characters of regular expressions before "%" becomes a wildcard; in the
  // other order the wildcard itself would be escaped. "10%" thus matches "100" and "10 kg", but
  // not "210".
  const source = pattern.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replace(/%/g, '[\\s\\S]*');
  const wanted = new RegExp(`^${source}$`, 'i');
  return (value) => wanted.test(String(value ?? ''));
}

function tester(operator: string, wanted: string): ((value: unknown) => boolean) | undefined {
  const number = Number(wanted);
  const order = (value: unknown) => {
    const text = asText(value);
    // Compares as numbers if both sides are numeric, so 9 comes before 10, and otherwise as text,
    // which also orders ISO dates. Empty text is kept out because `Number('')` is 0.
    if (wanted !== '' && text !== '' && !Number.isNaN(number) && !Number.isNaN(Number(text))) return Number(text) - number;
    return text < wanted ? -1 : text > wanted ? 1 : 0;
  };
  switch (operator) {
    case 'isNull':
      return (value) => (value === null || value === undefined) === isTrue(wanted);
    case 'eq':
      return (value) => asText(value) === asText(wanted === 'true' ? true : wanted === 'false' ? false : wanted);
    case 'in': {
      const among = wanted.split(',').map((part) => part.trim());
      return (value) => among.includes(asText(value));
    }
    case 'ilike':
    case 'like':
      return like(wanted);
    case 'gt':
      return (value) => order(value) > 0;
    case 'gte':
      return (value) => order(value) >= 0;
    case 'lt':
      return (value) => order(value) < 0;
    case 'lte':
      return (value) => order(value) <= 0;
    default:
      return undefined;
  }
}

const alphabet = new Intl.Collator('id');
const compare = (a: unknown, b: unknown) =>
  typeof a === 'number' && typeof b === 'number' ? a - b : alphabet.compare(String(a), String(b));

const NOT_FILTERS = new Set(['page', 'limit', 'orderBy', 'orderByDesc', 'search']);

export function listRows(store: Store, table: string, rows: Row[], query: URLSearchParams, search: string[] = []): ListResponse {
  let found = rows;

  for (const [name, wanted] of query) {
    if (name.startsWith('$') || NOT_FILTERS.has(name)) continue;
    // A filter has a name such as "sales_no|customers.fullname:ilike".
    const [fields, operator = 'eq'] = name.split(':');
    const test = tester(operator, wanted);
    const paths = fields.split('|').map((field) => field.trim().split('.'));
    // A plain name that is not a column is a parameter of the endpoint and not a filter.
    const isColumn = name.includes(':') || paths[0].length > 1 || rows.some((row) => fields in row);
    if (!test || !isColumn) continue;
    found = found.filter((row) => paths.some((path) => valuesAt(store, table, row, path).some(test)));
  }

  const words = query.get('search')?.trim();
  if (words && search.length > 0) {
    const test = like(`%${words}%`);
    found = found.filter((row) => search.some((field) => valuesAt(store, table, row, field.split('.')).some(test)));
  }

  const descending = query.get('orderByDesc');
  const order = descending || query.get('orderBy');
  if (order) {
    const sign = descending ? -1 : 1;
    const path = order.split('.');
    // The first `map` builds a new array, because `sort` works in place and could otherwise
    // reorder the array of the caller.
    found = found
      .map((row) => ({ row, key: valuesAt(store, table, row, path)[0] ?? '' }))
      .sort((a, b) => compare(a.key, b.key) * sign)
      .map(({ row }) => row);
  }

  const limit = Number(query.get('limit') ?? 0);
  const page = Math.max(1, Number(query.get('page') ?? 1) || 1);
  // With 45 rows and a limit of 20 there are 3 pages, and page 3 shows the last 5 rows. Without a
  // positive limit all rows are on one page, and an empty result still counts as one page.
  const pages = limit > 0 ? Math.max(1, Math.ceil(found.length / limit)) : 1;
  const shown = limit > 0 ? found.slice((page - 1) * limit, page * limit) : found;
  return {
    data: shown.map((row) => showRow(store, table, row, query)),
    metadata: { item_total: found.length, page_total: pages, page, has_next_page: page < pages, has_prev_page: page > 1 },
  };
}

/** Returns the row with its `$relations`. If the query has a `$select`, only the selected columns of the row remain. */
export function showRow(store: Store, table: string, row: Row, query: URLSearchParams): Row {
  const relations = parseRelations(query.get('$relations') ?? '');
  const shown = withRelations(store, table, row, relations);
  // "products.id, products.price" names the columns `id` and `price`.
  const columns = query.get('$select')?.match(/\w+(?=\s*(,|$))|\*/g);
  if (!columns || columns.includes('*')) return shown;
  // Keeps the requested relations, even where a column of the row has the same name.
  const kept = new Set([...columns, ...relations.map(({ name }) => name)]);
  for (const column of Object.keys(row)) if (!kept.has(column)) delete shown[column];
  return shown;
}

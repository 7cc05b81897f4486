/** The tables of the sample shop. Everything lives in memory and is gone when the process ends. */

// biome-ignore lint/suspicious/noExplicitAny: a row is whatever its domain writes into it
export type Row = { id: number; [column: string]: any };

/** How a table reaches another: `one` by a column of its own, `many` by a column of the other. */
export type Link = { to: string; by: string; many: boolean };
export const one = (to: string, by: string): Link => ({ to, by, many: false });
export const many = (to: string, by: string): Link => ({ to, by, many: true });

/** The first `count` rows of a table by what they hold in one column. */
type Index = { count: number; rows: Map<unknown, Row[]> };

type Table = { rows: Row[]; lastId: number; links: Record<string, Link>; indexes: Map<string, Index> };

export class Store {
  private tables = new Map<string, Table>();
  /** The columns that any table is indexed by. */
  private indexed = new Set<string>();

  private table(name: string): Table {
    let table = this.tables.get(name);
    if (!table) {
      table = { rows: [], lastId: 0, links: {}, indexes: new Map() };
      this.tables.set(name, table);
    }
    return table;
  }

  rows(name: string): Row[] {
    return this.table(name).rows;
  }

  /** The rows with this value in a column, found without a search. Such a column is written through `change` alone. */
  where(name: string, column: string, value: unknown): readonly Row[] {
    const { rows, indexes } = this.table(name);
    let index = indexes.get(column);
    if (!index || index.count > rows.length) {
      index = { count: 0, rows: new Map() };
      indexes.set(column, index);
      this.indexed.add(column);
    }
    for (; index.count < rows.length; index.count += 1) {
      const row = rows[index.count];
      const alike = index.rows.get(row[column]);
      if (alike) alike.push(row);
      else index.rows.set(row[column], [row]);
    }
    return index.rows.get(value) ?? [];
  }

  /** The same without those that were deleted. */
  live(name: string, column: string, value: unknown): Row[] {
    return this.where(name, column, value).filter((row) => !row.deleted_at);
  }

  /** Links are named as the back end names its relations. */
  link(name: string, links: Record<string, Link>) {
    Object.assign(this.table(name).links, links);
  }

  linkOf(name: string, relation: string): Link | undefined {
    return this.table(name).links[relation];
  }

  add(name: string, row: Record<string, unknown>): Row {
    const table = this.table(name);
    const id = Number(row.id) || table.lastId + 1;
    table.lastId = Math.max(table.lastId, id);
    const now = new Date().toISOString();
    const added: Row = { created_at: now, updated_at: now, deleted_at: null, ...row, id };
    table.rows.push(added);
    return added;
  }

  find(name: string, id: unknown): Row | undefined {
    return this.where(name, 'id', Number(id))[0];
  }

  change(row: Row, changes: Record<string, unknown>): Row {
    for (const column of Object.keys(changes))
      if (column !== 'id' && this.indexed.has(column) && changes[column] !== row[column])
        for (const { indexes } of this.tables.values()) indexes.delete(column);
    return Object.assign(row, changes, { id: row.id, updated_at: new Date().toISOString() });
  }

  /** Deletes as the back end does: the row stays, for whatever still names it. */
  remove(row: Row): Row {
    return this.change(row, { deleted_at: new Date().toISOString() });
  }

  drop(name: string, id: unknown) {
    const table = this.table(name);
    table.rows = table.rows.filter((row) => row.id !== Number(id));
    table.indexes.clear();
  }

  /** The rows that a relation leads to from one row: at most one for a `one` link, and never another shop's. */
  related(name: string, row: Row, relation: string): { table: string; rows: Row[]; many: boolean } | undefined {
    const link = this.linkOf(name, relation);
    if (!link) return undefined;
    const linked = link.many ? this.where(link.to, link.by, row.id) : this.where(link.to, 'id', row[link.by]);
    const isForeign = (other: Row) => row.shop_id && other.shop_id && row.shop_id !== other.shop_id;
    const rows = linked.filter((other) => !(link.many && other.deleted_at) && !isForeign(other));
    return { table: link.to, rows, many: link.many };
  }
}

/** The tables of the sample shop. They are in memory, so all changes are lost when the process ends. */

// biome-ignore lint/suspicious/noExplicitAny: each domain decides what its rows contain
export type Row = { id: number; [column: string]: any };

/** A relation between two tables. `one` uses a column of the row's own table. `many` uses a column of the other table. */
export type Link = { to: string; by: string; many: boolean };
export const one = (to: string, by: string): Link => ({ to, by, many: false });
export const many = (to: string, by: string): Link => ({ to, by, many: true });

/** Groups the first `count` rows of a table by their value in one column. */
type Index = { count: number; rows: Map<unknown, Row[]> };

type Table = { rows: Row[]; lastId: number; links: Record<string, Link>; indexes: Map<string, Index> };

export class Store {
  private tables = new Map<string, Table>();
  /** The columns for which `where` has created an index, in any table. */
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

  /** Returns the rows with this value in a column. The column then has an index, so change its values only with `change`. */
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

  /** Like `where`, but without deleted rows. */
  live(name: string, column: string, value: unknown): Row[] {
    return this.where(name, column, value).filter((row) => !row.deleted_at);
  }

  /** Defines the relations of a table. Use the same names as the back end. */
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

  /** Marks the row as deleted. The row stays, because other rows may refer to it. */
  remove(row: Row): Row {
    return this.change(row, { deleted_at: new Date().toISOString() });
  }

  drop(name: string, id: unknown) {
    const table = this.table(name);
    table.rows = table.rows.filter((row) => row.id !== Number(id));
    table.indexes.clear();
  }

  /** Returns the related rows: for a `one` relation, one row at most. Never returns rows of another shop. */
  related(name: string, row: Row, relation: string): { table: string; rows: Row[]; many: boolean } | undefined {
    const link = this.linkOf(name, relation);
    if (!link) return undefined;
    const linked = link.many ? this.where(link.to, link.by, row.id) : this.where(link.to, 'id', row[link.by]);
    const isForeign = (other: Row) => row.shop_id && other.shop_id && row.shop_id !== other.shop_id;
    const rows = linked.filter((other) => !(link.many && other.deleted_at) && !isForeign(other));
    return { table: link.to, rows, many: link.many };
  }
}

/** The tables of the sample shop. Everything lives in memory and is gone when the process ends. */

// biome-ignore lint/suspicious/noExplicitAny: a row is whatever its domain writes into it
export type Row = { id: number; [column: string]: any };

/** How a table reaches another: `one` by a column of its own, `many` by a column of the other. */
export type Link = { to: string; by: string; many: boolean };
export const one = (to: string, by: string): Link => ({ to, by, many: false });
export const many = (to: string, by: string): Link => ({ to, by, many: true });

type Table = { rows: Row[]; lastId: number; links: Record<string, Link> };

export class Store {
  private tables = new Map<string, Table>();

  private table(name: string): Table {
    let table = this.tables.get(name);
    if (!table) {
      table = { rows: [], lastId: 0, links: {} };
      this.tables.set(name, table);
    }
    return table;
  }

  rows(name: string): Row[] {
    return this.table(name).rows;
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
    const wanted = Number(id);
    return this.table(name).rows.find((row) => row.id === wanted);
  }

  change(row: Row, changes: Record<string, unknown>): Row {
    return Object.assign(row, changes, { id: row.id, updated_at: new Date().toISOString() });
  }

  drop(name: string, id: unknown) {
    const table = this.table(name);
    table.rows = table.rows.filter((row) => row.id !== Number(id));
  }

  /** The rows that a relation leads to from one row: at most one for a `one` link, and never another shop's. */
  related(name: string, row: Row, relation: string): { table: string; rows: Row[]; many: boolean } | undefined {
    const link = this.linkOf(name, relation);
    if (!link) return undefined;
    const isLinked = (other: Row) => (link.many ? other[link.by] === row.id && !other.deleted_at : other.id === row[link.by]);
    const isForeign = (other: Row) => row.shop_id && other.shop_id && row.shop_id !== other.shop_id;
    const rows = this.rows(link.to).filter((other) => isLinked(other) && !isForeign(other));
    return { table: link.to, rows, many: link.many };
  }
}

/** Records as the options of a select; one without a name goes by its id. */
export const optionsOf = <Row extends { id: number }>(rows: readonly Row[] | undefined, name: keyof Row) =>
  (rows ?? []).map((row) => ({ value: row.id, label: String(row[name] || `#${row.id}`) }));

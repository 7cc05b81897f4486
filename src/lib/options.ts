export const optionsOf = <Row extends { id: number }>(rows: readonly Row[] | undefined, name: keyof Row) =>
  (rows ?? []).map((row) => ({ value: row.id, label: String(row[name] || `#${row.id}`) }));

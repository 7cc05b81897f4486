/** The rows that hold what was typed in one of their texts, in any case. All of them while nothing is typed. */
export function matching<Row>(rows: readonly Row[], typed: string, textsOf: (row: Row) => (string | null | undefined)[]) {
  const wanted = typed.trim().toLowerCase();
  return wanted ? rows.filter((row) => textsOf(row).some((text) => text?.toLowerCase().includes(wanted))) : rows;
}

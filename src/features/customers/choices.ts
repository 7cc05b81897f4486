export type Choice = { value: number; label: string };

/** A chosen record that is no longer offered stays in sight by its number: a save would still send it. */
export const withChosen = (choices: Choice[], chosen: number | null): Choice[] =>
  chosen === null || choices.some(({ value }) => Number(value) === Number(chosen))
    ? choices
    : [{ value: chosen, label: `#${chosen}` }, ...choices];

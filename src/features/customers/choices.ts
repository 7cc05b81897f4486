export type Choice = { value: number; label: string };

/**
 * Adds the chosen record to the choices if the list no longer contains it. Otherwise, the field would look empty, but a save
 * would still send the record.
 */
export const withChosen = (choices: Choice[], chosen: number | null): Choice[] =>
  chosen === null || choices.some(({ value }) => Number(value) === Number(chosen))
    ? choices
    : [{ value: chosen, label: `#${chosen}` }, ...choices];

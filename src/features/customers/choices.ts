export type Choice = { value: number; label: string };

/** Adds the chosen record by its id if the list no longer contains it, because a save would still send it. */
export const withChosen = (choices: Choice[], chosen: number | null): Choice[] =>
  chosen === null || choices.some(({ value }) => Number(value) === Number(chosen))
    ? choices
    : [{ value: chosen, label: `#${chosen}` }, ...choices];

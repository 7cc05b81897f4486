export type Choice = { value: number; label: string };

/**
 * Adds the chosen record to the choices if the list no longer contains it. Otherwise, the field would look empty, but a save
 * would still send the record.
 */
export const withChosenRecord = (choices: Choice[], chosenId: number | null): Choice[] =>
  chosenId === null || choices.some(({ value }) => Number(value) === Number(chosenId))
    ? choices
    : [{ value: chosenId, label: `#${chosenId}` }, ...choices];

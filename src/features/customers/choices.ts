export type Choice = { value: number; label: string };

/** Adds the chosen record if the list does not contain it. Otherwise, the field would look empty. */
export const withChosenRecord = (choices: Choice[], chosenId: number | null): Choice[] =>
  chosenId === null || choices.some(({ value }) => Number(value) === Number(chosenId))
    ? choices
    : [{ value: chosenId, label: `#${chosenId}` }, ...choices];

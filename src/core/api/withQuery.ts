type Value = string | number | null | undefined;

/** A path with those values that are set: none that is missing, empty or 0. */
export function withQuery(path: string, values: Record<string, Value>): string {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(values)) if (value) query.set(name, String(value));
  const text = query.toString();
  return text ? `${path}?${text}` : path;
}

/** The value of a filter whose choice "all" is asked for by leaving it out. */
export const unlessAll = <Choice>(choice: Choice) => (choice === 'all' ? undefined : (choice as Exclude<Choice, 'all'>));

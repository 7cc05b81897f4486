type Value = string | number | null | undefined;

/** A path with those values that are set: none that is missing, empty or 0. */
export function withQuery(path: string, values: Record<string, Value>): string {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(values)) if (value) query.set(name, String(value));
  const text = query.toString();
  return text ? `${path}?${text}` : path;
}

/** Puts values in place of {name}, character for character; a name without a value stays as it stands. */
export const formatTemplate = (template: string | null | undefined, values: Record<string, unknown> = {}): string =>
  (template ?? '').replace(/\{(\w+)\}/g, (placeholder, name) => String(values[name] ?? placeholder));

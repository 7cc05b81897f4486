/** Replaces each {name} with its value. If there is no value, "{name}" stays in the text. */
export const formatTemplate = (template: string | null | undefined, values: Record<string, unknown> = {}): string =>
  (template ?? '').replace(/\{(\w+)\}/g, (placeholder, name) => String(values[name] ?? placeholder));

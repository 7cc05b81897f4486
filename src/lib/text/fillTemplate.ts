/** Replaces each {name} with its value. A name without a value stays. */
export const formatTemplate = (template: string | null | undefined, values: Record<string, unknown> = {}): string =>
  (template ?? '').replace(/\{(\w+)\}/g, (placeholder, name) => String(values[name] ?? placeholder));

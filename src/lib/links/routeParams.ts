/**
 * Reads a positive number from a route parameter, using the first of several values, and returns
 * null for anything else.
 */
export function idParam(value: string | string[] | undefined): number | null {
  const id = Number(Array.isArray(value) ? value[0] : value);
  return Number.isFinite(id) && id > 0 ? id : null;
}

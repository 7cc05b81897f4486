/** Returns the id in a route parameter, or null if its first value is not a number above 0. */
export function idParam(value: string | string[] | undefined): number | null {
  const id = Number(Array.isArray(value) ? value[0] : value);
  return Number.isFinite(id) && id > 0 ? id : null;
}

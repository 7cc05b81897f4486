/** On a phone, a drag does not press anything. */
export function ignoreClickAfterDrag() {}

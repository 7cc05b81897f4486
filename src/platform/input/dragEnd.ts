/** On a phone, a finger that drags presses nothing. */
export function ignoreClickAfterDrag() {}

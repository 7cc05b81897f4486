/** The back end sends flags as booleans, as 1 and 0, or as "1" and "0". */

export const isOn = (flag: unknown): boolean => flag === true || String(flag) === '1';

/** Like `isOn`, for a flag that is on by default: a missing flag counts as on. */
export const isNotOff = (flag: unknown): boolean => flag !== false && String(flag) !== '0';

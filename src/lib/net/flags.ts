/** The back end sends flags as booleans, as 1 and 0, or as "1" and "0". */

export const isOn = (flag: unknown): boolean => flag === true || String(flag) === '1';

/** For a flag that is on by default. */
export const isNotOff = (flag: unknown): boolean => flag !== false && String(flag) !== '0';

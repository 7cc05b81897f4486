/** The back end's flags come as booleans, as 1 and 0, or as "1" and "0". */

export const isOn = (flag: unknown): boolean => flag === true || String(flag) === '1';

/** For a flag that is on where it is missing. */
export const isNotOff = (flag: unknown): boolean => flag !== false && String(flag) !== '0';

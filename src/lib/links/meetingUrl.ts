import { cleanWebAddress } from './webAddress';

/** A link to an online meeting: cleaned, empty when there is none, null when it cannot be one. */
export const cleanMeetingUrl = (value: unknown): string | null => cleanWebAddress(value, { schemes: ['https'], max: 500 });

import { cleanWebAddress } from './webAddress';

/** Cleans the link of an online meeting. Returns an empty text if there is no link, and null if the link is invalid. */
export const cleanMeetingUrl = (value: unknown): string | null => cleanWebAddress(value, { schemes: ['https'], max: 500 });

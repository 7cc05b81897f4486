/** The fewest and the most digits of a staff PIN. A PIN is a text, because it may begin with 0. */
export const PIN_MIN = 4;
export const PIN_MAX = 6;

export const sanitizePin = (text: string, limit = PIN_MAX): string => text.replace(/\D/g, '').slice(0, limit);

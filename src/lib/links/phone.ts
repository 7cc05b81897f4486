/** WhatsApp's public click-to-chat address. */
const CHAT_ADDRESS = 'https://wa.me';

/** Also recognises "(+62) 812…". */
const startsWithPlus = (phone: unknown) => /^\W*\+/.test(String(phone));
const digitsOf = (phone: unknown) => String(phone ?? '').replace(/\D/g, '');

function chatLink(number: string, message = ''): string {
  const text = message.trim();
  return `${CHAT_ADDRESS}/${number}${text && `?text=${encodeURIComponent(text)}`}`;
}

/** Adds Indonesia's country code: "0812…" and "812…" become "62812…". */
export function normalizePhone(typed: string): string {
  const number = digitsOf(typed).replace(/^0/, '62');
  // A number with a plus, such as "+81…", already has a country code.
  return number.startsWith('8') && !startsWithPlus(typed) ? `62${number}` : number;
}

const whatsappNumber = (stored: unknown) => normalizePhone(String(stored ?? ''));

/** Returns the link to a chat with a stored number, or null if the number has too few digits. */
export function whatsappUrl(phone: unknown, { leastDigits = 8, message = '' } = {}): string | null {
  return digitsOf(phone).length < leastDigits ? null : chatLink(whatsappNumber(phone), message);
}

export const isValidPhone = (typed: string): boolean => /^\d{8,15}$/.test(normalizePhone(typed));

/** Returns the link to a chat with a typed number, even an invalid one. Returns an empty text if there is no digit. */
export function buildWhatsAppLink(typed: string, message?: string): string {
  const number = normalizePhone(typed);
  return number && chatLink(number, message);
}

/** Keeps only digits and a leading plus, because a code such as "*21*0812#" could change the phone's settings. */
export const dialLink = (phone: unknown): string | null =>
  digitsOf(phone) ? `tel:${startsWithPlus(phone) ? '+' : ''}${digitsOf(phone)}` : null;

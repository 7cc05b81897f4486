/** WhatsApp's public click-to-chat address. */
const CHAT_ADDRESS = 'https://wa.me';

const digitsOf = (phone: unknown) => String(phone ?? '').replace(/\D/g, '');

function chatLink(number: string, message = ''): string {
  const text = message.trim();
  return `${CHAT_ADDRESS}/${number}${text && `?text=${encodeURIComponent(text)}`}`;
}

/** A number as someone types it, with Indonesia's 62. The zero may be left out too: "812…" is Indonesian, "+81…" is not. */
export function normalizePhone(typed: string): string {
  const number = digitsOf(typed).replace(/^0/, '62');
  return number.startsWith('8') && !typed.trim().startsWith('+') ? `62${number}` : number;
}

const whatsappNumber = (stored: unknown) => normalizePhone(String(stored ?? ''));

/** The chat with a stored number; none where it has too few digits to be one. */
export function whatsappUrl(phone: unknown, { leastDigits = 8, message = '' } = {}): string | null {
  return digitsOf(phone).length < leastDigits ? null : chatLink(whatsappNumber(phone), message);
}

export const isValidPhone = (typed: string): boolean => /^\d{8,15}$/.test(normalizePhone(typed));

/** The chat with a typed number, valid or not; empty while there is no digit. */
export function buildWhatsAppLink(typed: string, message?: string): string {
  const number = normalizePhone(typed);
  return number && chatLink(number, message);
}

/** The call to a number that a stranger may have typed: nothing but its digits and a leading plus reaches the dialler. */
export const dialLink = (phone: unknown): string | null =>
  digitsOf(phone) ? `tel:${String(phone).trim().startsWith('+') ? '+' : ''}${digitsOf(phone)}` : null;

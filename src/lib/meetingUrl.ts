/** Characters that show nothing, yet come along when a link is copied out of a chat. */
const INVISIBLE = /[\u200b-\u200f\u202a-\u202e\u2060\u2066-\u2069\ufeff]/g;
// biome-ignore lint/suspicious/noControlCharactersInRegex: these are what must not be in a link
const BLANK_OR_CONTROL = /[\s\u0000-\u001f\u007f]/;

/** A link to an online meeting: cleaned, empty when there is none, null when it cannot be one. */
export function cleanMeetingUrl(value: unknown): string | null {
  const link = String(value ?? '')
    .replace(INVISIBLE, '')
    .trim();
  if (!link) return '';
  if (link.length > 500 || BLANK_OR_CONTROL.test(link)) return null;
  const authority = /^https:\/\/([^/?#]+)/i.exec(link)?.[1];
  if (!authority || authority.includes('@')) return null;
  const host = authority.replace(/:\d*$/, '');
  return host.includes('.') && !host.startsWith('.') && !host.endsWith('.') ? link : null;
}

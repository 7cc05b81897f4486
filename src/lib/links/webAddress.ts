/** Invisible characters that may come with a link that was copied from a chat. */
const INVISIBLE = /[\u200b-\u200f\u202a-\u202e\u2060\u2066-\u2069\ufeff]/g;
// biome-ignore lint/suspicious/noControlCharactersInRegex: a link must not contain these characters
const BLANK_OR_CONTROL = /[\s\u0000-\u001f\u007f]/;

/** Cleans a link that a user typed or pasted. Returns an empty text if there is no link, and null if the link is invalid. */
export function cleanWebAddress(value: unknown, { schemes, max }: { schemes: string[]; max: number }): string | null {
  const link = String(value ?? '')
    .replace(INVISIBLE, '')
    .trim();
  if (!link) return '';
  if (link.length > max || BLANK_OR_CONTROL.test(link)) return null;
  const [, scheme = '', authority = ''] = /^([a-z]+):\/\/([^/?#]+)/i.exec(link) ?? [];
  if (!schemes.includes(scheme.toLowerCase()) || authority.includes('@')) return null;
  const host = authority.replace(/:\d*$/, '');
  return host.includes('.') && !host.startsWith('.') && !host.endsWith('.') ? link : null;
}

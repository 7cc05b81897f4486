const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** Escapes a value for use between tags and in quoted attributes. A missing value becomes an empty text. */
export const escapeHtml = (value: unknown): string => String(value ?? '').replace(/[&<>"']/g, (sign) => ENTITIES[sign]);

/** Returns a whole page to print. Only the title is escaped here: the caller must escape the texts in `css` and `body`. */
export const htmlDocument = ({ title, css, body }: { title: string; css: string; body: string }): string =>
  '<!DOCTYPE html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">' +
  `<title>${escapeHtml(title)}</title><style>${css}</style></head><body>${body}</body></html>`;

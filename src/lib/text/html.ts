const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** Any value as text that is safe between tags and inside quoted attributes. A missing one is empty. */
export const escapeHtml = (value: unknown): string => String(value ?? '').replace(/[&<>"']/g, (sign) => ENTITIES[sign]);

/** A whole page to print. The title is text; `css` and `body` are markup, escaped by whoever made them. */
export const htmlDocument = ({ title, css, body }: { title: string; css: string; body: string }): string =>
  '<!DOCTYPE html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">' +
  `<title>${escapeHtml(title)}</title><style>${css}</style></head><body>${body}</body></html>`;

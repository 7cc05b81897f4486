/**
 * Detects descriptions with tags such as tables, lists or headings, and converts HTML to plain
 * text with line breaks and bullets.
 */
export const needsHtml = (description: string): boolean =>
  /<(table|img|iframe|video|audio|svg|figure|blockquote|pre|code|h[1-6]|ol|ul)\b/i.test(description);

/**
 * The names must match those in the last entity pattern below, because a matched name without an
 * entry would print "undefined".
 */
const ENTITIES: Record<string, string> = { nbsp: ' ', amp: '&', lt: '<', gt: '>', quot: '"', '#39': "'" };

/** Converts HTML to plain text. Headings and table rows become lines. */
export const plainDescription = (description: string): string =>
  description
    .replace(/<br\b[^<>]*>|<\/(div|tr|ul|ol|h[1-6])>/gi, '\n')
    .replace(/<\/t[dh]>(?=\s*<t[dh])/gi, ' ')
    .replace(/<\/p>/gi, '\n\n')
    .replace(/<li\b[^<>]*>/gi, '\n• ')
    .replace(/<[a-z/!][^<>]*>/gi, '')
    .replace(/&(nbsp|amp|lt|gt|quot|#39);/g, (_, name) => ENTITIES[name])
    .replace(/\n{3,}/g, '\n\n')
    .trim();

/** Most descriptions are a few paragraphs, which need no reader of HTML. */
export const needsHtml = (description: string): boolean =>
  /<(table|img|iframe|video|audio|svg|figure|blockquote|pre|code|h[1-6]|ol|ul)\b/i.test(description);

const ENTITIES: Record<string, string> = { nbsp: ' ', amp: '&', lt: '<', gt: '>', quot: '"', '#39': "'" };

/** Where there is no room for a reader of HTML, headings and tables come as lines too. */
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

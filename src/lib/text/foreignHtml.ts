/** Reads HTML that other people wrote. Drops scripts, event handlers, styles and all links except web addresses. */

import { parseDocument } from 'htmlparser2';
import { textOf } from '../net/responseBody';

type Formatting = Partial<Record<'bold' | 'italic' | 'underline' | 'struck' | 'code', true>> & { href?: string };
export type HtmlSpan = Formatting & { text: string };

export type HtmlBlock =
  /** `heading` is the level of a heading, from 1 to 6. */
  | { kind: 'text'; spans: HtmlSpan[]; heading?: number }
  | { kind: 'image'; src: string; alt: string }
  /** A video, a sound or a frame. The app shows only a button that opens `href`. */
  | { kind: 'media'; href: string; title: string }
  | { kind: 'rule' }
  | { kind: 'quote'; blocks: HtmlBlock[] }
  | { kind: 'list'; ordered: boolean; items: HtmlBlock[][] }
  | { kind: 'table'; rows: HtmlBlock[][][] };

type Node = ReturnType<typeof parseDocument>['children'][number];
type Element = Extract<Node, { attribs: unknown }>;
type Context = { formatting: Formatting; depth: number; heading?: number; pre?: boolean };

const splitWords = (text: string) => text.split(' ');
const tagsWith = (names: string, formatting: Formatting) => splitWords(names).map((name) => [name, formatting] as const);
const FORMATTING_BY_TAG = new Map([
  ...tagsWith('b strong th dt', { bold: true }),
  ...tagsWith('i em cite figcaption', { italic: true }),
  ...tagsWith('u ins', { underline: true }),
  ...tagsWith('s strike del', { struck: true }),
  ...tagsWith('code kbd pre', { code: true }),
]);
const PARAGRAPH_TAGS = splitWords('p div section article header footer figure figcaption pre li dt dd caption h1 h2 h3 h4 h5 h6');
/** The content of these elements is dropped. All other unknown elements keep their text. */
const DROPPED_TAGS = splitWords(
  'script style head title template noscript noembed noframes svg math object embed select textarea',
);
/** The limit for nested elements, because deep nesting would overflow the stack. */
const MAX_DEPTH = 60;

const webAddress = (address = '') => (/^https?:\/\/\S+$/i.test(address.trim()) ? address.trim() : undefined);
const isElement = (node: Node): node is Element => 'attribs' in node;
const childrenNamed = ({ children }: Element, names: string) =>
  children.filter(isElement).filter(({ name }) => splitWords(names).includes(name));

/** Returns undefined if the element only wraps or formats its content, such as <div> or <b>. */
function elementBlocks(element: Element, context: Context): HtmlBlock[] | undefined {
  const { name, attribs } = element;
  const readPart = (part: Element) => blocksOf([part], context);
  if (name === 'hr') return [{ kind: 'rule' }];
  if (name === 'blockquote') return [{ kind: 'quote', blocks: blocksOf(element.children, context) }];
  if (name === 'img') {
    const src = webAddress(attribs.src);
    return src ? [{ kind: 'image', src, alt: attribs.alt ?? '' }] : [];
  }
  if (name === 'iframe' || name === 'video' || name === 'audio') {
    const href = webAddress(attribs.src ?? childrenNamed(element, 'source')[0]?.attribs.src);
    return href ? [{ kind: 'media', href, title: attribs.title ?? '' }] : [];
  }
  if (name === 'ul' || name === 'ol') {
    const items = element.children.map((item) => blocksOf([item], context)).filter((blocks) => blocks.length > 0);
    return [{ kind: 'list', ordered: name === 'ol', items }];
  }
  if (name === 'table') {
    const rows = childrenNamed(element, 'thead tbody tfoot tr')
      .flatMap((part) => (part.name === 'tr' ? part : childrenNamed(part, 'tr')))
      .map((row) => childrenNamed(row, 'th td').map(readPart));
    return [...childrenNamed(element, 'caption').flatMap(readPart), { kind: 'table', rows }];
  }
}

function blocksOf(nodes: Node[], context: Context): HtmlBlock[] {
  const blocks: HtmlBlock[] = [];
  let spans: HtmlSpan[] = [];

  function endParagraph({ heading }: Context) {
    while (spans.length > 0 && !spans[spans.length - 1].text.trim()) spans.pop();
    const last = spans[spans.length - 1];
    if (last) {
      last.text = last.text.trimEnd();
      blocks.push({ kind: 'text', spans, ...(heading && { heading }) });
    }
    spans = [];
  }

  function addText(source: string, { formatting, pre }: Context) {
    const spaced = pre ? source : source.replace(/[ \t\r\n]+/g, ' ');
    const followsSpace = !pre && /(^|[ \n])$/.test(spans[spans.length - 1]?.text ?? '');
    const text = followsSpace ? spaced.replace(/^ /, '') : spaced;
    if (text) spans.push({ ...formatting, text });
  }

  function walk(node: Node, parentContext: Context) {
    if (node.type === 'text') return addText(node.data, parentContext);
    if (!isElement(node) || DROPPED_TAGS.includes(node.name) || parentContext.depth > MAX_DEPTH) return;
    const { name } = node;
    if (name === 'br') return addText('\n', { ...parentContext, pre: true });

    const href = name === 'a' && webAddress(node.attribs.href);
    const context: Context = {
      formatting: { ...parentContext.formatting, ...FORMATTING_BY_TAG.get(name), ...(href && { href }) },
      depth: parentContext.depth + 1,
      heading: /^h[1-6]$/.test(name) ? Number(name[1]) : parentContext.heading,
      pre: parentContext.pre || name === 'pre',
    };
    const innerBlocks = elementBlocks(node, context);
    const isParagraph = PARAGRAPH_TAGS.includes(name);
    if (innerBlocks?.length || isParagraph) endParagraph(parentContext);
    if (innerBlocks) blocks.push(...innerBlocks);
    else for (const child of node.children) walk(child, context);
    if (isParagraph) endParagraph(context);
  }

  for (const node of nodes) walk(node, context);
  endParagraph(context);
  return blocks;
}

export function readForeignHtml(html: unknown): HtmlBlock[] {
  const { children } = parseDocument(textOf(html).trim());
  // HTML without any tag was typed into a plain field, so keep its line breaks.
  return blocksOf(children, { formatting: {}, depth: 0, pre: !children.some(isElement) });
}

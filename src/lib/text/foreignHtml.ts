/**
 * Reads HTML that other people wrote. Returns only what is named in this file: no scripts, event handlers or styles, and no links
 * except web addresses.
 */

import { parseDocument } from 'htmlparser2';
import { textOf } from '../net/responseBody';

type Marks = Partial<Record<'bold' | 'italic' | 'underline' | 'struck' | 'code', true>> & { href?: string };
export type HtmlSpan = Marks & { text: string };

export type HtmlBlock =
  | { kind: 'text'; spans: HtmlSpan[] /** The level of the heading, from 1 to 6. */; heading?: number }
  | { kind: 'image'; src: string; alt: string }
  /** A video, a sound or a frame. The app does not play the file, but opens its address in another app. */
  | { kind: 'media'; href: string; title: string }
  | { kind: 'rule' }
  | { kind: 'quote'; blocks: HtmlBlock[] }
  | { kind: 'list'; ordered: boolean; items: HtmlBlock[][] }
  | { kind: 'table'; rows: HtmlBlock[][][] };

type Node = ReturnType<typeof parseDocument>['children'][number];
type Element = Extract<Node, { attribs: unknown }>;
type Place = { marks: Marks; depth: number; heading?: number; pre?: boolean };

const words = (text: string) => text.split(' ');
const marking = (names: string, marks: Marks) => words(names).map((name) => [name, marks] as const);
const MARKS = new Map([
  ...marking('b strong th dt', { bold: true }),
  ...marking('i em cite figcaption', { italic: true }),
  ...marking('u ins', { underline: true }),
  ...marking('s strike del', { struck: true }),
  ...marking('code kbd pre', { code: true }),
]);
const PARAGRAPHS = words('p div section article header footer figure figcaption pre li dt dd caption h1 h2 h3 h4 h5 h6');
/** The content of these elements is dropped. All other unknown elements keep their text. */
const UNREAD = words('script style head title template noscript noembed noframes svg math object embed select textarea');
/** The limit for nested elements, because endless nesting would overflow the stack. */
const DEEPEST = 60;

const webAddress = (address = '') => (/^https?:\/\/\S+$/i.test(address.trim()) ? address.trim() : undefined);
const isElement = (node: Node): node is Element => 'attribs' in node;
const childrenNamed = ({ children }: Element, names: string) =>
  children.filter(isElement).filter(({ name }) => words(names).includes(name));

/**
 * Returns the blocks of an element such as an image or a list. Returns undefined if the element only wraps or formats its
 * content.
 */
function ownBlocks(element: Element, place: Place): HtmlBlock[] | undefined {
  const { name, attribs } = element;
  const read = (part: Element) => blocksOf([part], place);
  if (name === 'hr') return [{ kind: 'rule' }];
  if (name === 'blockquote') return [{ kind: 'quote', blocks: blocksOf(element.children, place) }];
  if (name === 'img') {
    const src = webAddress(attribs.src);
    return src ? [{ kind: 'image', src, alt: attribs.alt ?? '' }] : [];
  }
  if (name === 'iframe' || name === 'video' || name === 'audio') {
    const href = webAddress(attribs.src ?? childrenNamed(element, 'source')[0]?.attribs.src);
    return href ? [{ kind: 'media', href, title: attribs.title ?? '' }] : [];
  }
  if (name === 'ul' || name === 'ol') {
    const items = element.children.map((item) => blocksOf([item], place)).filter((blocks) => blocks.length > 0);
    return [{ kind: 'list', ordered: name === 'ol', items }];
  }
  if (name === 'table') {
    const rows = childrenNamed(element, 'thead tbody tfoot tr')
      .flatMap((part) => (part.name === 'tr' ? part : childrenNamed(part, 'tr')))
      .map((row) => childrenNamed(row, 'th td').map(read));
    return [...childrenNamed(element, 'caption').flatMap(read), { kind: 'table', rows }];
  }
}

function blocksOf(nodes: Node[], start: Place): HtmlBlock[] {
  const blocks: HtmlBlock[] = [];
  let spans: HtmlSpan[] = [];

  function endParagraph({ heading }: Place) {
    while (spans.length > 0 && !spans[spans.length - 1].text.trim()) spans.pop();
    const last = spans[spans.length - 1];
    if (last) {
      last.text = last.text.trimEnd();
      blocks.push({ kind: 'text', spans, ...(heading && { heading }) });
    }
    spans = [];
  }

  function write(source: string, { marks, pre }: Place) {
    const spaced = pre ? source : source.replace(/[ \t\r\n]+/g, ' ');
    const afterBlank = !pre && /(^|[ \n])$/.test(spans[spans.length - 1]?.text ?? '');
    const text = afterBlank ? spaced.replace(/^ /, '') : spaced;
    if (text) spans.push({ ...marks, text });
  }

  function walk(node: Node, outer: Place) {
    if (node.type === 'text') return write(node.data, outer);
    if (!isElement(node) || UNREAD.includes(node.name) || outer.depth > DEEPEST) return;
    const { name } = node;
    if (name === 'br') return write('\n', { ...outer, pre: true });

    const href = name === 'a' && webAddress(node.attribs.href);
    const place: Place = {
      marks: { ...outer.marks, ...MARKS.get(name), ...(href && { href }) },
      depth: outer.depth + 1,
      heading: /^h[1-6]$/.test(name) ? Number(name[1]) : outer.heading,
      pre: outer.pre || name === 'pre',
    };
    const inner = ownBlocks(node, place);
    const isParagraph = PARAGRAPHS.includes(name);
    if (inner?.length || isParagraph) endParagraph(outer);
    if (inner) blocks.push(...inner);
    else for (const child of node.children) walk(child, place);
    if (isParagraph) endParagraph(place);
  }

  for (const node of nodes) walk(node, start);
  endParagraph(start);
  return blocks;
}

export function readForeignHtml(html: unknown): HtmlBlock[] {
  const { children } = parseDocument(textOf(html).trim());
  // HTML without any tag was typed into a plain field, so keep its line breaks.
  return blocksOf(children, { marks: {}, depth: 0, pre: !children.some(isElement) });
}

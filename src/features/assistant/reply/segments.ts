import { isRecord, parseJson } from '@/lib/net/http';

export type ReplyOption = { label: string; value: string };
export type ReplyFile = { name: string; url: string };
export type ReplySegment =
  | { type: 'markdown'; content: string }
  | { type: 'options'; options: ReplyOption[] }
  | { type: 'files'; files: ReplyFile[] }
  | { type: 'upload' };

const ACTION_BLOCK = /```(options|file|upload)\s*\n([\s\S]*?)```/gi;

/** Ignores objects, because `String` throws if an object has a field named `toString`. */
const asText = (value: unknown) => (value && typeof value !== 'object' ? String(value) : '');

function optionOf(entry: unknown): ReplyOption {
  const label = asText(isRecord(entry) ? entry.label || entry.text || entry.value : entry).trim();
  return { label, value: (isRecord(entry) && asText(entry.value)) || label };
}

export function parseOptionLines(body: string): ReplyOption[] {
  const parsed = parseJson(body.trim());
  const entries = Array.isArray(parsed) ? parsed : body.split('\n').map((line) => line.replace(/^\s*[-*]\s*/, ''));
  return entries.map(optionOf).filter(({ label }) => label);
}

function filesOfEntry(entry: unknown): ReplyFile[] {
  if (typeof entry === 'string') return [{ name: entry, url: entry }];
  if (!isRecord(entry)) return [];
  const url = asText(entry.url || entry.href).trim();
  return url ? [{ name: asText(entry.name || entry.title || url).trim(), url }] : [];
}

function filesOfLine(line: string): ReplyFile[] {
  const separator = line.indexOf('|');
  if (separator >= 0) return [{ name: line.slice(0, separator).trim(), url: line.slice(separator + 1).trim() }];
  return line.trim() ? filesOfEntry(line.trim()) : [];
}

export function parseFileLines(body: string): ReplyFile[] {
  const parsed = parseJson(body.trim());
  return Array.isArray(parsed) ? parsed.flatMap(filesOfEntry) : body.split('\n').flatMap(filesOfLine);
}

function actionOf(kind: string, body: string): ReplySegment {
  if (kind === 'options') return { type: 'options', options: parseOptionLines(body) };
  return kind === 'file' ? { type: 'files', files: parseFileLines(body) } : { type: 'upload' };
}

/** Splits a message into Markdown and action blocks. An unfinished block counts as Markdown. */
export function splitReply(text: string): ReplySegment[] {
  const segments: ReplySegment[] = [];
  let blockEnd = 0;
  for (const { 0: block, 1: kind, 2: body, index } of text.matchAll(ACTION_BLOCK)) {
    const content = text.slice(blockEnd, index);
    if (content.trim()) segments.push({ type: 'markdown', content });
    segments.push(actionOf(kind.toLowerCase(), body));
    blockEnd = index + block.length;
  }
  const content = text.slice(blockEnd);
  return content.trim() || segments.length === 0 ? [...segments, { type: 'markdown', content }] : segments;
}

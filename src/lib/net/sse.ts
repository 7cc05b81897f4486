import { isRecord, type JsonRecord, parseJson } from './http';

export type SseEvent = { event: string; data: JsonRecord };

export function parseSseEvent(frame: string): SseEvent | undefined {
  let event = 'message';
  let text = '';
  for (const line of frame.split('\n')) {
    if (line.startsWith('event:')) event = line.slice(6).trim();
    if (line.startsWith('data:')) text += line.slice(5).trim();
  }
  if (!text) return undefined;
  const data = parseJson(text);
  return { event, data: isRecord(data) ? data : {} };
}

/** Returns a function that takes the bytes of a stream, in parts of any size. Each complete event is passed to `onEvent`. */
export function sseReader(onEvent: (event: SseEvent) => void): (bytes: Uint8Array) => void {
  const decoder = new TextDecoder();
  let unfinishedFrame = '';
  return (bytes) => {
    const frames = (unfinishedFrame + decoder.decode(bytes, { stream: true })).split('\n\n');
    unfinishedFrame = frames.pop() ?? '';
    for (const frame of frames) {
      const event = parseSseEvent(frame);
      if (event) onEvent(event);
    }
  };
}

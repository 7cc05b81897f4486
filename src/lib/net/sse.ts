import { isRecord, type JsonRecord, parseJson } from './http';

export type SseEvent = { event: string; data: JsonRecord };

/** One frame of an event stream. Nothing for a frame without data; data that is no JSON record reads as empty. */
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

/** Takes a stream's bytes however they are cut, and hands over each event once its closing blank line has come. */
export function sseReader(onEvent: (event: SseEvent) => void): (bytes: Uint8Array) => void {
  const decoder = new TextDecoder();
  let open = '';
  return (bytes) => {
    const frames = (open + decoder.decode(bytes, { stream: true })).split('\n\n');
    open = frames.pop() ?? '';
    for (const frame of frames) {
      const event = parseSseEvent(frame);
      if (event) onEvent(event);
    }
  };
}

/** Measures how long the cashier has to wait. The results are in the log and in memory only. */

type Facts = Record<string, unknown>;
type OpenTrace = { metadata: Facts; marks: Record<string, number> };
export type PosPerformanceTrace = OpenTrace & {
  traceId: string;
  outcome: string;
  totalElapsedMs: number;
  extra: Facts;
  finishedAt: number;
};
export type TraceListener = (recent: PosPerformanceTrace[]) => void;
type TraceId = string | null | undefined;

const MAX_RECENT = 20;

const openTraces = new Map<TraceId, OpenTrace>();
let recent: PosPerformanceTrace[] = [];
export const traceListeners = new Set<TraceListener>();

const now = () => Math.round(performance.now());

function log(event: Facts) {
  try {
    console.debug('[POS_PERF]', JSON.stringify(event));
  } catch {
    console.debug('[POS_PERF]', event);
  }
}

export const getRecentPosPerformanceTraces = (): PosPerformanceTrace[] => recent.map((trace) => ({ ...trace }));

export function tellTraces(listener: TraceListener) {
  try {
    listener(getRecentPosPerformanceTraces());
  } catch (error) {
    console.debug('[POS_PERF_LISTENER_ERROR]', error instanceof Error ? error.message : error);
  }
}

export function setRecentTraces(traces: PosPerformanceTrace[]) {
  recent = traces.slice(0, MAX_RECENT);
  for (const listener of [...traceListeners]) tellTraces(listener);
}

export function startPosPerformanceTrace(traceId: TraceId, metadata: Facts = {}) {
  if (!traceId) return;
  openTraces.set(traceId, { metadata, marks: { start: now() } });
  log({ traceId, event: 'start', metadata });
}

/** Returns the milliseconds since the start of the trace. */
export function markPosPerformanceTrace(traceId: TraceId, markName: string, extra: Facts = {}): number | null {
  const trace = openTraces.get(traceId);
  if (!trace || !markName) return null;
  trace.marks[markName] = now();
  const elapsedMs = trace.marks[markName] - trace.marks.start;
  log({ traceId, event: 'mark', markName, elapsedMs, extra, metadata: trace.metadata });
  return elapsedMs;
}

export function finishPosPerformanceTrace(traceId: TraceId, outcome = 'done', extra: Facts = {}): number | null {
  const trace = openTraces.get(traceId);
  if (!traceId || !trace) return null;
  const finish = now();
  const totalElapsedMs = finish - trace.marks.start;
  const facts = { traceId, outcome, totalElapsedMs, extra, ...trace };
  log({ event: 'finish', ...facts });
  openTraces.delete(traceId);
  setRecentTraces([{ ...facts, marks: { ...trace.marks, finish }, finishedAt: Date.now() }, ...recent]);
  return totalElapsedMs;
}

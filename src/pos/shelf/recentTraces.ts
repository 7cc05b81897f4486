import { setRecentTraces, type TraceListener, tellTraces, traceListeners } from '@/pos/catalog/performanceTraces';

/** Functions for a page that shows the measured waiting times. */

export function subscribePosPerformanceTraces(listener: TraceListener): () => void {
  if (typeof listener !== 'function') return () => {};
  traceListeners.add(listener);
  tellTraces(listener);
  return () => void traceListeners.delete(listener);
}

export const clearRecentPosPerformanceTraces = () => setRecentTraces([]);

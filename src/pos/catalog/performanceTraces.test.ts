import { clearRecentPosPerformanceTraces, subscribePosPerformanceTraces } from '@/pos/shelf/recentTraces';
import * as traces from './performanceTraces';

const log = jest.spyOn(console, 'debug').mockImplementation(() => {});

test('marks count only while their trace is open, and only the newest twenty traces are kept', () => {
  expect([traces.markPosPerformanceTrace('none', 'a'), traces.finishPosPerformanceTrace('none')]).toEqual([null, null]);
  expect(log).not.toHaveBeenCalled();

  const listener = jest.fn();
  subscribePosPerformanceTraces(() => {
    throw new Error('broken');
  });
  subscribePosPerformanceTraces(listener);
  expect(listener).toHaveBeenLastCalledWith([]);
  for (let i = 1; i <= 21; i++) {
    traces.startPosPerformanceTrace(`t${i}`);
    traces.markPosPerformanceTrace(`t${i}`, 'half');
    traces.finishPosPerformanceTrace(`t${i}`);
  }
  const recent = traces.getRecentPosPerformanceTraces();
  expect([recent.length, recent[0].traceId, recent[19].traceId]).toEqual([20, 't21', 't2']);
  expect(Object.keys(recent[0].marks)).toEqual(['start', 'half', 'finish']);
  expect(listener).toHaveBeenLastCalledWith(recent);
  expect(traces.finishPosPerformanceTrace('t21')).toBeNull();

  clearRecentPosPerformanceTraces();
  expect(listener).toHaveBeenLastCalledWith([]);
});

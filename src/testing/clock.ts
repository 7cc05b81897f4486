import { act } from '@testing-library/react-native';
import { AppState } from 'react-native';

/** Sets the current time for the rest of the test file. Timers and responses work as usual. */
export function setClock(now: number) {
  const timers = ['setImmediate', 'setInterval', 'setTimeout', 'clearImmediate', 'clearInterval', 'clearTimeout'] as const;
  jest.useFakeTimers({ now, doNotFake: ['nextTick', 'queueMicrotask', 'performance', ...timers] });
  jest.spyOn(AppState, 'addEventListener');
}

/** Simulates a phone that sleeps until `now`. Its timers do not run during that time. */
export async function sleepUntil(now: number) {
  jest.setSystemTime(now);
  const listeners = jest.mocked(AppState.addEventListener).mock.calls;
  await act(async () => {
    for (const [event, listener] of listeners) if (event === 'change') listener('active');
  });
}

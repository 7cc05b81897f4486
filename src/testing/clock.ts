import { act } from '@testing-library/react-native';
import { AppState } from 'react-native';

/** Sets the time of day for the rest of the file, and nothing else: timers and replies go on as they are. */
export function setClock(now: number) {
  const timers = ['setImmediate', 'setInterval', 'setTimeout', 'clearImmediate', 'clearInterval', 'clearTimeout'] as const;
  jest.useFakeTimers({ now, doNotFake: ['nextTick', 'queueMicrotask', 'performance', ...timers] });
  jest.spyOn(AppState, 'addEventListener');
}

/** The phone sleeps until then, and its timers with it. */
export async function sleepUntil(now: number) {
  jest.setSystemTime(now);
  const listeners = jest.mocked(AppState.addEventListener).mock.calls;
  await act(async () => {
    for (const [event, tell] of listeners) if (event === 'change') tell('active');
  });
}

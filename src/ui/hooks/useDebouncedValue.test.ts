import { act, renderHook } from '@testing-library/react-native';
import { useDebouncedValue } from './useDebouncedValue';

test('the returned value changes once, after the value has stayed the same for the whole delay', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook((value: string) => useDebouncedValue(value, 500), { initialProps: '' });
  for (const typed of ['k', 'ko', 'kop']) {
    act(() => jest.advanceTimersByTime(200));
    rerender(typed);
  }
  act(() => jest.advanceTimersByTime(499));
  expect(result.current).toBe('');
  act(() => jest.advanceTimersByTime(1));
  expect(result.current).toBe('kop');
  jest.useRealTimers();
});

import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { useDay } from './useDay';

test.each([
  ['in the time zone of a shop in Papua', 'Asia/Jayapura', '2026-12-31T23:59:30+09:00'],
  ['in the time zone of the phone', undefined, '2026-12-31T23:59:30+07:00'],
  ['in western Indonesia, if the phone does not know the zone', 'Nowhere', '2026-12-31T23:59:30+07:00'],
])('an open page gets the new day at midnight: %s', async (_, zone, evening) => {
  jest.useFakeTimers({ now: Date.parse(evening) });
  const { result } = renderHook(() => useDay(zone));
  expect(result.current).toBe('2026-12-31');
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(result.current).toBe('2027-01-01');
});

test('a phone that slept over midnight gets the new day when it wakes up', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-12-28T21:00:00+07:00'));
  const { result } = renderHook(() => useDay());
  clock.mockReturnValue(Date.parse('2026-12-29T11:05:00+07:00'));
  act(() => listen.mock.lastCall?.[1]('active'));
  expect(result.current).toBe('2026-12-29');
  clock.mockRestore();
});

import { act, renderHook } from '@testing-library/react-native';
import { ConnectionError } from '@/core/api/send';
import { useDelayedPreview } from './useDelayedPreview';

test('a preview is requested again after its response was lost, but not after a refusal', async () => {
  jest.useFakeTimers();
  const request = jest.fn(async (draft: string) => `preview of ${draft}`);
  const { result, rerender } = renderHook((draft: string) => useDelayedPreview(draft, request, 500), { initialProps: 'S' });
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
  request.mockRejectedValueOnce(new ConnectionError());
  await wait(500);
  expect(result.current.error).toBeInstanceOf(ConnectionError);
  await wait(10_000);
  expect(result.current).toEqual({ data: 'preview of S', error: undefined, isPending: false });

  request.mockClear();
  request.mockRejectedValueOnce(new Error('Too many sizes'));
  rerender('M');
  await wait(60_000);
  expect(request).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

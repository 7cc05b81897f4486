import { act, renderHook, waitFor } from '@testing-library/react-native';
import { type Read, useRead } from './useRead';

const answering =
  (data: string): Read<string> =>
  (done) =>
    done(data, { data }, null);

test('a write that ends after the question has changed reads the new one again, and leaves nothing loading', async () => {
  const { result, rerender } = renderHook((read: Read<string>) => useRead(read), { initialProps: answering('silver') });
  const { load } = result.current;
  rerender(answering('gold'));
  await waitFor(() => expect(result.current.data).toBe('gold'));
  await act(load);
  expect(result.current).toMatchObject({ data: 'gold', loading: false });
});

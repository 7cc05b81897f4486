/*
 * Mounts a page with one query under the real `AppProvider`, replaces the global `fetch`, and
 * checks how long the provider's retry rule can delay an error.
 */
import { useQuery } from '@tanstack/react-query';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { apiRequest } from '@/core/api/client';
import { AppProvider } from './AppProvider';

const Page = () => <Text>{useQuery({ queryKey: ['faqs'], queryFn: () => apiRequest('faqs') }).status}</Text>;
const index = () => (
  <AppProvider>
    <Page />
  </AppProvider>
);

// The last value counts the `fetch` calls: a quick failure gets one retry, a timeout gets none.
test.each([
  ['fails at once', () => Promise.reject(new TypeError('fetch failed')), 2],
  ['times out', () => new Promise<never>(() => {}), 1],
])('a page shows its error after at most 26 s if its request %s', async (_, respond, tries) => {
  const fetchMock = jest.fn(respond);
  globalThis.fetch = fetchMock;
  renderRouter({ index });
  await act(() => jest.advanceTimersByTimeAsync(26_000));
  expect(screen.getByText('error')).toBeTruthy();
  expect(fetchMock).toHaveBeenCalledTimes(tries);
});

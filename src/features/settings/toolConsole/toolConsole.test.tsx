/*
 * Checks how the console reads health and how it keeps earlier results when a request fails.
 */
import { screen } from '@testing-library/react-native';
import { intercept, noConnection, respondWith } from '@/testing/intercept';
import { press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { McpConsoleScreen } from './McpConsoleScreen';
import { isHealthy } from './readResponses';

// The number 1 counts as healthy because any truthy `healthy` does. In the last case the empty
// `data` hides the outer `status`.
test('the health of the server is read from `data`, and from the response itself only if there is no `data`', () =>
  expect([{ data: { healthy: 1 } }, { status: true }, { status: true, data: {} }].map(isHealthy)).toEqual([true, true, false]));

test('tools that failed to load are not shown as "none", and a later failure keeps the last response', async () => {
  const restore = intercept(/mcp\/tools/, noConnection);
  await renderScreen(<McpConsoleScreen />, { path: '/mcp-console' });
  await screen.findByText('Unable to load the tools');
  restore();

  // Health fails this time, so 'Healthy' below can come only from the first load. The entry `{}`
  // still counts, which makes two tools.
  const stops = [intercept(/mcp\/health/, noConnection), intercept(/mcp\/tools/, respondWith(200, [{ name: 'ping' }, {}]))];
  await press('Try again');
  await screen.findByText('Available tools (2)');
  expect(screen.getByText('Healthy')).toBeOnTheScreen();
  for (const restore of stops) restore();
});

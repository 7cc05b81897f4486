import { screen } from '@testing-library/react-native';
import { answerWith, meddle, noLine } from '@/testing/meddle';
import { press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { McpConsoleScreen } from './McpConsoleScreen';
import { isHealthy } from './readReplies';

test('the health object speaks, not its envelope', () =>
  expect([{ data: { healthy: 1 } }, { status: true }, { status: true, data: {} }].map(isHealthy)).toEqual([true, true, false]));

test('unread tools are not "none", and a request that fails later keeps its last answer', async () => {
  const stop = meddle(/mcp\/tools/, noLine);
  await renderScreen(<McpConsoleScreen />, { path: '/mcp-console' });
  await screen.findByText('Unable to load the tools');
  stop();

  const stops = [meddle(/mcp\/health/, noLine), meddle(/mcp\/tools/, answerWith(200, [{ name: 'ping' }, {}]))];
  await press('Try again');
  await screen.findByText('Available tools (2)');
  expect(screen.getByText('Healthy')).toBeOnTheScreen();
  for (const each of stops) each();
});

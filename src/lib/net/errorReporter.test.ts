/*
 * Runs the reporter against two fake global objects and reads back what it sends. One has React
 * Native's `ErrorUtils`, the other is an event target like a browser's window. The fake `fetch`
 * functions parse each body into a list of reports.
 */
import { installErrorReporter } from './errorReporter';

/** A phone's global object, with only those parts that the reporter uses. */
function phone() {
  let handler = jest.fn();
  // Kept separately, because installing replaces `handler`, and the test must still count the
  // calls that reach the original.
  const platform = handler;
  const reports: Record<string, unknown>[] = [];
  const target = {
    ErrorUtils: {
      getGlobalHandler: () => handler,
      setGlobalHandler: (next: unknown) => {
        handler = next as typeof handler;
      },
    },
  };
  const fetch = async (_: unknown, init?: RequestInit) => {
    reports.push(JSON.parse(String(init?.body)));
    // Each send fails, which shows that a failure neither reaches the caller nor leads to another
    // try.
    throw new TypeError('fetch failed');
  };
  const install = (app: string) => installErrorReporter({ endpoint: 'https://shop.test/client-errors', app, target, fetch });
  return { platform, reports, install, crash: (thrown: unknown) => handler(thrown, true) };
}

test('each error is reported only once and at most five in total, but the platform still handles all errors', () => {
  const { platform, reports, install, crash } = phone();
  install('dashboard-mobile');
  // Does nothing, because the target is already marked. The reports therefore carry the first
  // app's name.
  install('pos');
  // Messages are cut after 300 characters, so the two long errors below become equal and the
  // second counts as a repeat.
  const long = 'x'.repeat(300);
  const thrown = [
    new TypeError(''),
    'text',
    'text',
    new Error(`${long}1`),
    new Error(`${long}2`),
    'Script error.',
    'a',
    'b',
    'c',
  ];
  for (const error of thrown) crash(error);

  // 'Script error.' takes up none of the five places, and 'c' comes too late as the sixth distinct
  // message.
  expect(reports.map((report) => report.message)).toEqual(['TypeError', 'text', long, 'a', 'b']);
  expect(reports[0]).toMatchObject({ app: 'dashboard-mobile', kind: 'error', name: 'TypeError' });
  expect(reports[1]).toEqual({ app: 'dashboard-mobile', kind: 'error', message: 'text', stack: '' });
  expect(platform).toHaveBeenCalledTimes(thrown.length);
  expect(platform).toHaveBeenLastCalledWith('c', true);
});

test('in a browser, errors and unhandled rejections are reported', () => {
  const reports: Record<string, unknown>[] = [];
  const target = Object.assign(new EventTarget(), { location: { pathname: '/sales' } });
  const fetch = async (_: unknown, init?: RequestInit) => {
    reports.push(JSON.parse(String(init?.body)));
    return new Response();
  };
  installErrorReporter({ endpoint: 'https://shop.test/client-errors', app: 'dashboard-mobile', target, fetch });
  target.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: new Error('Lost') }));
  target.dispatchEvent(Object.assign(new Event('error'), { error: new Error('Broken') }));
  expect(reports).toMatchObject([
    { kind: 'unhandledrejection', message: 'Lost', url: '/sales' },
    { kind: 'error', message: 'Broken' },
  ]);
});

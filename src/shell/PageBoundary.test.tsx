/*
 * Lets a page throw while it renders and checks whether "try again" reloads the browser, which
 * depends on the name of the error.
 */
import { press } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { PageBoundary } from './PageBoundary';

jest.mock('@/platform/net/reloadIfFileMissing', () => jest.requireActual('@/platform/net/reloadIfFileMissing.web'));
jest.mock('@/platform/net/reportError', () => ({ reportError: jest.fn() }));

function Broken({ name }: { name: string }): never {
  throw Object.assign(new Error('Broken page'), { name });
}

test.each([
  ['AsyncRequireError', 1],
  ['TypeError', 0],
])('in a browser, "try again" after the error %s reloads the app %i times', async (name, times) => {
  // React logs an error that a boundary catches, which would fill the test output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const reload = jest.fn();
  await renderScreen(
    <PageBoundary>
      <Broken name={name} />
    </PageBoundary>,
  );
  // The fake `location` exists just around the press, so the first render does not see it.
  Object.defineProperty(globalThis, 'location', { configurable: true, value: { reload } });
  await press('Coba lagi');
  Reflect.deleteProperty(globalThis, 'location');
  expect(reload).toHaveBeenCalledTimes(times);
});

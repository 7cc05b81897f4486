import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, renderHook, waitFor } from '@testing-library/react-native';
import { PosRequestError, RETRY_DELAY_MS } from './request';
import { type Read, useRead } from './useRead';

const readerOf =
  (data: string): Read<string> =>
  (done) =>
    done(data, { data }, null);

test('if `read` has changed, a `load` function from an earlier render uses the new `read`', async () => {
  const { result, rerender } = renderHook((read: Read<string>) => useRead(read), {
    initialProps: readerOf('silver'),
    wrapper: NavigationContainer,
  });
  const { load } = result.current;
  rerender(readerOf('gold'));
  await waitFor(() => expect(result.current.data).toBe('gold'));
  await act(load);
  expect(result.current).toMatchObject({ data: 'gold', loading: false });
});

const responses = ['first', undefined, undefined, 'last'];
let requests = 0;
const readNext: Read<string> = (done) => {
  const data = responses[requests++];
  done(data, { data }, data ? null : new PosRequestError());
};
let page: ReturnType<typeof useRead<string>>;
function Page() {
  page = useRead(readNext, { onFocus: true, retry: true });
  return null;
}

test('a page re-reads when it becomes visible again, and retries a failed read only while it is visible', async () => {
  const Stack = createNativeStackNavigator();
  const navigation = createNavigationContainerRef();
  jest.useFakeTimers();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Page" component={Page} />
        <Stack.Screen name="Other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const push = () => act(async () => navigation.dispatch(StackActions.push('Other')));
  const goBack = () => act(async () => navigation.goBack());
  const waitForRetry = () => act(() => jest.advanceTimersByTimeAsync(RETRY_DELAY_MS));
  await act(async () => {});
  expect(page).toMatchObject({ data: 'first', failed: false });

  await push();
  await goBack();
  expect(page).toMatchObject({ data: 'first', failed: true });

  await push();
  await waitForRetry();
  expect(requests).toBe(2);
  await goBack();
  expect(page).toMatchObject({ data: 'first', failed: true });
  await waitForRetry();
  expect(page).toMatchObject({ data: 'last', failed: false });
  await waitForRetry();
  expect(requests).toBe(4);
  jest.useRealTimers();
});

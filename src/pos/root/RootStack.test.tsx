/*
 * Checks that the till gives up waiting for a font that never loads and goes on to the sign-in
 * page.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { PosKit } from '@/pos/kit/PosKit';
import { App } from './RootStack';

// The promise never settles, so only a time limit can end the wait; the rest of `expo-font` stays
// real.
jest.mock('expo-font', () => ({ ...jest.requireActual('expo-font'), loadAsync: () => new Promise(() => {}) }));

test('a missing typeface delays the till only for a moment', async () => {
  jest.useFakeTimers();
  render(<App />, {
    wrapper: ({ children }) => (
      <PosKit>
        <NavigationContainer>{children}</NavigationContainer>
      </PosKit>
    ),
  });
  // The two checks enclose the limit: still the skeleton at 2400 ms, the sign-in at 2600 ms.
  await act(() => jest.advanceTimersByTimeAsync(2400));
  expect(screen.getByLabelText('Loading Korvanta POS')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(200));
  expect(screen.getByLabelText('Shop username')).toBeTruthy();
  jest.useRealTimers();
});

import { act, render, screen } from '@testing-library/react-native';
import { SlipGuard } from './SlipGuard';

test('the guard also protects on a slow phone: its time starts when the content is visible', () => {
  jest.useFakeTimers();
  let drawNextFrame = () => {};
  jest.spyOn(globalThis, 'requestAnimationFrame').mockImplementation((next) => {
    drawNextFrame = () => next(0);
    return 1;
  });
  render(<SlipGuard />);
  const isGuardShown = () => !!screen.queryByTestId('slip-guard', { includeHiddenElements: true });
  act(() => jest.advanceTimersByTime(2000));
  expect(isGuardShown()).toBe(true);
  drawNextFrame();
  drawNextFrame();
  act(() => jest.advanceTimersByTime(300));
  expect(isGuardShown()).toBe(true);
  act(() => jest.advanceTimersByTime(100));
  expect(isGuardShown()).toBe(false);
});

import { act, render, screen } from '@testing-library/react-native';
import { SlipGuard } from './SlipGuard';

test('the guard also protects on a slow phone: its time starts when the content is visible', () => {
  jest.useFakeTimers();
  let draw = () => {};
  jest.spyOn(globalThis, 'requestAnimationFrame').mockImplementation((next) => {
    draw = () => next(0);
    return 1;
  });
  render(<SlipGuard />);
  const isThere = () => !!screen.queryByTestId('slip-guard', { includeHiddenElements: true });
  act(() => jest.advanceTimersByTime(2000));
  expect(isThere()).toBe(true);
  draw();
  draw();
  act(() => jest.advanceTimersByTime(300));
  expect(isThere()).toBe(true);
  act(() => jest.advanceTimersByTime(100));
  expect(isThere()).toBe(false);
});

import { act, render, screen } from '@testing-library/react-native';
import { SlipGuard } from './SlipGuard';

test('a slow phone has its moment too: it begins with what can be seen', () => {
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

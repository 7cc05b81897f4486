/*
 * Checks that a cell still calls its `onLayout` handler but keeps the handler's error to itself.
 * If the error got out, `fireEvent` would throw and fail the test.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ListCell } from './ListCell';

test('an error of the list while it measures a cell does not crash the app', () => {
  const onLayout = jest.fn(() => {
    throw new Error('index out of bounds, not enough layouts');
  });
  render(<ListCell testID="cell" onLayout={onLayout} />);
  fireEvent(screen.getByTestId('cell'), 'layout', { nativeEvent: { layout: { width: 1, height: 1 } } });
  expect(onLayout).toHaveBeenCalled();
});

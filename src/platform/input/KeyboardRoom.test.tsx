import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet, View } from 'react-native';
import { KeyboardRoom } from './KeyboardRoom';

/** The display is 800 high, with a status bar of 24 and a navigation bar of 48. `KeyboardRoom` fills the space between them. */
beforeEach(() => {
  jest.spyOn(View.prototype, 'measure').mockImplementation((report) => report(0, 0, 360, 728, 0, 24));
});

const emitKeyboardEvent = (event: string, screenY: number, height: number) =>
  act(() => DeviceEventEmitter.emit(event, { endCoordinates: { screenX: 0, screenY, width: 360, height } }));
const bottomPadding = () => StyleSheet.flatten(screen.root.props.style).paddingBottom ?? 0;

test('the content ends above the keyboard, and uses the whole height again when the keyboard closes', () => {
  render(<KeyboardRoom />);
  emitKeyboardEvent('keyboardDidShow', 500, 252);
  expect(bottomPadding()).toBe(252);
  // In this event, Android reports the height between the two bars instead of a position.
  emitKeyboardEvent('keyboardDidHide', 728, 0);
  expect(bottomPadding()).toBe(0);
});

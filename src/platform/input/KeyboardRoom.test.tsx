import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet, View } from 'react-native';
import { KeyboardRoom } from './KeyboardRoom';

/** A display 800 high, with a status bar of 24 and a navigation bar of 48; the box lies between the two. */
beforeEach(() => {
  jest.spyOn(View.prototype, 'measure').mockImplementation((tell) => tell(0, 0, 360, 728, 0, 24));
});

const tell = (event: string, screenY: number, height: number) =>
  act(() => DeviceEventEmitter.emit(event, { endCoordinates: { screenX: 0, screenY, width: 360, height } }));
const room = () => StyleSheet.flatten(screen.root.props.style).paddingBottom ?? 0;

test('ends where the keyboard begins, and gives all the room back when it goes', () => {
  render(<KeyboardRoom />);
  tell('keyboardDidShow', 500, 252);
  expect(room()).toBe(252);
  // What Android reports here is the height between its two bars, not a place.
  tell('keyboardDidHide', 728, 0);
  expect(room()).toBe(0);
});

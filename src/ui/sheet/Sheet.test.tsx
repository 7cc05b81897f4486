/*
 * Tests a sheet through its owner's eyes: which gestures and presses ask it to close, how often
 * `onClose` is called, and what the header shows. Most tests use `Owner`, which holds the open
 * state as a screen would; the last two render `Sheet` directly. The panel loads lazily, so each
 * test first waits for its content with a `find` query.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { DeviceEventEmitter, Dimensions, Modal, ScrollView, Text } from 'react-native';
import { type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { renderKit } from '@/testing/renderKit';
import { Sheet } from './Sheet';

const closeRequested = jest.fn();
beforeEach(() => closeRequested.mockClear());

/**
 * With `keepsOpen` the owner counts the request but leaves the sheet open, as a form might that
 * refuses to close.
 */
function Owner({ keepsOpen = false }) {
  const [open, setOpen] = useState(true);
  const close = () => {
    closeRequested();
    if (!keepsOpen) setOpen(false);
  };
  return (
    <>
      <Text onPress={() => setOpen(true)}>Pilih kota</Text>
      <Sheet visible={open} onClose={close} title="Kota">
        <Text>Bandung</Text>
      </Sheet>
    </>
  );
}

/**
 * `travel` is the distance from the starting point at 300, and a positive value moves down. The
 * speed is given only when the finger lifts.
 */
const drag = (travel: number, velocityY = 0) =>
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId('sheet'), [
      { state: State.BEGAN, absoluteY: 300 },
      { state: State.ACTIVE, absoluteY: 300 + travel },
      { state: State.END, absoluteY: 300 + travel, velocityY },
    ]),
  );

/**
 * The content is 900 high and 400 of it is visible, so the body really can scroll.
 */
const scrollTo = (y: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { width: 300, height: 900 },
      layoutMeasurement: { width: 300, height: 400 },
    },
  });

// The first two rows lie on either side of the distance that closes a sheet. The third closes by
// speed although the distance is short. In the last, the body is scrolled by 50, so even a long,
// fast drag must not close the sheet.
test.each([
  { travel: 100, speed: 0, scrolled: 0, closes: false },
  { travel: 111, speed: 0, scrolled: 0, closes: true },
  { travel: 30, speed: 1000, scrolled: 0, closes: true },
  { travel: -100, speed: -1000, scrolled: 0, closes: false },
  { travel: 300, speed: 2000, scrolled: 50, closes: false },
])(
  'a sheet that is dragged by $travel at speed $speed, with its body scrolled by $scrolled, closes: $closes',
  async ({ travel, speed, scrolled, closes }) => {
    renderKit(<Owner />);
    await screen.findByText('Bandung');
    // The scroll must come before the drag, because the body reports its position to the sheet in
    // its scroll event.
    scrollTo(scrolled);
    drag(travel, speed);
    expect(screen.queryByText('Bandung') === null).toBe(closes);
  },
);

test('a sheet calls onClose once per opening, for a tap outside or the back button', async () => {
  renderKit(<Owner />);
  // The header's close button has the same label, so the first match is taken, which is the area
  // outside the sheet.
  const backdrop = (await screen.findAllByLabelText('Close'))[0];
  fireEvent.press(backdrop);
  expect(screen.queryByText('Bandung')).toBeNull();
  fireEvent.press(screen.getByText('Pilih kota'));
  // `requestClose` is the event that a `Modal` receives for Android's back button. `fireEvent`
  // looks for its handler upwards from the text.
  fireEvent(await screen.findByText('Bandung'), 'requestClose');
  expect(closeRequested).toHaveBeenCalledTimes(2);
  expect(screen.queryByText('Bandung')).toBeNull();
});

test('a sheet that its owner keeps open returns to its place, and can be closed later', async () => {
  // Fake timers let the test decide when the sheet's way back is over.
  jest.useFakeTimers();
  renderKit(<Owner keepsOpen />);
  await screen.findByText('Bandung');
  const panel = () => screen.UNSAFE_getByType(Modal).findByProps({ accessibilityViewIsModal: true }).parent;
  drag(200);
  // The drag of 200 has already asked the owner to close. This press comes before the sheet is
  // back in place, so the count must stay at 1.
  fireEvent.press(screen.getAllByLabelText('Close')[0]);
  expect(closeRequested).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(500));
  screen.rerender(<Owner keepsOpen />);
  expect(panel()).toHaveStyle({ transform: [{ translateY: 0 }] });
  fireEvent.press(screen.getAllByLabelText('Close')[0]);
  // Back in its place, the sheet accepts a new request, so the count rises to 2.
  expect(closeRequested).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('on a small phone with large type, the subtitle has one line while the keyboard is open', async () => {
  const window = Dimensions.get('window');
  // The window is shared by all tests in this file, so the last line of this test restores it.
  Dimensions.set({ window: { ...window, height: 640, fontScale: 2 } });
  renderKit(
    <Sheet
      visible
      onClose={closeRequested}
      title="Rekening baru"
      subtitle="Pastikan nomor dan nama pemilik sesuai"
      footer={<Text>Buat</Text>}
    >
      <Text>Nomor rekening</Text>
    </Sheet>,
  );
  const subtitle = await screen.findByText(/^Pastikan/);
  const emitKeyboardEvent = (event: string) =>
    act(() => DeviceEventEmitter.emit(event, { endCoordinates: { screenX: 0, screenY: 350, width: 360, height: 242 } }));
  // An undefined `numberOfLines` means that the subtitle may wrap freely.
  expect(subtitle.props.numberOfLines).toBeUndefined();
  emitKeyboardEvent('keyboardDidShow');
  expect(subtitle.props.numberOfLines).toBe(1);
  emitKeyboardEvent('keyboardDidHide');
  expect(subtitle.props.numberOfLines).toBeUndefined();
  act(() => Dimensions.set({ window }));
});

test('a sheet without a title has no header', async () => {
  renderKit(
    <Sheet visible onClose={closeRequested} subtitle="Pilih satu">
      <Text>Bandung</Text>
    </Sheet>,
  );
  await screen.findByText('Bandung');
  expect(screen.queryByText('Pilih satu')).toBeNull();
  // The one match is the area outside the sheet; a header would add a second.
  expect(screen.getAllByLabelText('Close')).toHaveLength(1);
});

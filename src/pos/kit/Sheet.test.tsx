/*
 * Tests the sheet as a user meets it: opening, dragging, closing, its width and the busy layer
 * above it. `Owner` plays the parent that hides the sheet when asked, `open` renders it in a
 * window of a given size, and `drag` and `scrollTo` imitate the finger. Whether the sheet is open
 * is judged by whether its content is still rendered, so a closing test also covers the
 * unmounting.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions, ScrollView, StyleSheet, Text } from 'react-native';
import { type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { setLoader } from '@/pos/data/busyLayer';
import { PosKit } from './PosKit';
import { Sheet } from './Sheet';

const onClose = jest.fn();

function Owner() {
  const [open, setOpen] = useState(true);
  const close = () => {
    onClose();
    setOpen(false);
  };
  return (
    <Sheet visible={open} onClose={close} title="Table">
      <Text>Meja 4</Text>
    </Sheet>
  );
}

/**
 * The window size must be set before rendering, because it decides between sheet and dialog. The
 * wait is needed because the panel loads asynchronously.
 */
async function open(element = <Owner />, width = 390) {
  const window = { width, height: 800, scale: 2, fontScale: 1 };
  Dimensions.set({ window, screen: window });
  render(element, { wrapper: PosKit });
  await screen.findByText('Meja 4');
}

/**
 * Plays a complete gesture: `path` lists the distances from the starting point, and the last one
 * is also the point of release.
 */
const drag = (part: 'head' | 'body', path: number[], velocityY = 0) =>
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId(`sheet-${part}`), [
      { state: State.BEGAN, translationY: 0 },
      { state: State.ACTIVE, translationY: 0 },
      ...path.map((translationY) => ({ state: State.ACTIVE, translationY })),
      { state: State.END, translationY: path.at(-1), velocityY },
    ]),
  );
const scrollTo = (y: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), { nativeEvent: { contentOffset: { x: 0, y } } });
const isOpen = () => screen.queryByText('Meja 4') !== null;

// A long pull closes the sheet without speed, a shorter one needs enough speed. The pull of 6
// stays below the minimum of 8 for quick pulls, so even a speed of 2000 does not close the sheet.
test.each([
  { travel: 111, speed: 0, closes: true },
  { travel: 100, speed: 1000, closes: true },
  { travel: 100, speed: 800, closes: false },
  { travel: 6, speed: 2000, closes: false },
])('a sheet that is released after $travel points at a speed of $speed closes: $closes', async ({ travel, speed, closes }) => {
  await open();
  drag('head', [travel], speed);
  expect(isOpen()).toBe(!closes);
});

test('pulling the list down scrolls it to its top first, and then moves the sheet', async () => {
  await open();
  scrollTo(200);
  drag('body', [300], 2000);
  expect(isOpen()).toBe(true);
  // This drag has no end event and leaves a base of 200 behind. If the next drag did not reset the
  // base at its start, the final pull of 120 would count as 0 and the sheet would stay open.
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId('sheet-body'), [
      { state: State.BEGAN, translationY: 0 },
      { state: State.ACTIVE, translationY: 0 },
      { state: State.ACTIVE, translationY: 200 },
    ]),
  );
  scrollTo(0);
  drag('body', [100]);
  expect(isOpen()).toBe(true);
  drag('body', [120]);
  expect(isOpen()).toBe(false);
});

test('a tap on “Close” closes the sheet, but without `onClose`, neither the backdrop nor a swipe closes it', async () => {
  await open();
  fireEvent.press(screen.getAllByLabelText('Close')[0]);
  expect(isOpen()).toBe(false);
  screen.unmount();
  await open(
    <Sheet visible title="Table">
      <Text>Meja 4</Text>
    </Sheet>,
  );
  // Exactly one element may match here, the backdrop, so this also proves that the header has no
  // close button. The backdrop is hidden from screen readers by the modal panel, hence the option.
  fireEvent.press(screen.getByLabelText('Close', { includeHiddenElements: true }));
  drag('head', [300], 2000);
  expect(isOpen()).toBe(true);
});

// A dialog keeps 48 points of the window free: at 600 it gets 600 - 48 = 552, and at 1024 the
// default maximum of 560 applies.
test.each([
  [599, '100%'],
  [600, 552],
  [1024, 560],
])('in a window with a width of %i, the panel has the width %s', async (width, panelWidth) => {
  await open(<Owner />, width);
  const panel = screen.UNSAFE_getByProps({ accessibilityViewIsModal: true });
  expect(StyleSheet.flatten(panel.props.style).width).toBe(panelWidth);
});

test('while the till is busy, the busy layer also covers the sheet', async () => {
  await open();
  const layer = () => screen.queryByTestId('busy-layer', { includeHiddenElements: true });
  act(() => setLoader(true));
  expect(layer()).not.toBeNull();
  act(() => setLoader(false));
  expect(layer()).toBeNull();
});

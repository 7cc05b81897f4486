import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Modal, ScrollView, Text } from 'react-native';
import { type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { renderKit } from '@/testing/renderKit';
import { Sheet } from './Sheet';

const asked = jest.fn();
beforeEach(() => asked.mockClear());

function Owner({ keepsOpen = false }) {
  const [open, setOpen] = useState(true);
  const close = () => {
    asked();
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

const drag = (travel: number, velocityY = 0) =>
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId('sheet'), [
      { state: State.BEGAN, absoluteY: 300 },
      { state: State.ACTIVE, absoluteY: 300 + travel },
      { state: State.END, absoluteY: 300 + travel, velocityY },
    ]),
  );

const scrollTo = (y: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { width: 300, height: 900 },
      layoutMeasurement: { width: 300, height: 400 },
    },
  });

test.each([
  { travel: 100, speed: 0, scrolled: 0, leaves: false },
  { travel: 111, speed: 0, scrolled: 0, leaves: true },
  { travel: 30, speed: 1000, scrolled: 0, leaves: true },
  { travel: -100, speed: -1000, scrolled: 0, leaves: false },
  { travel: 300, speed: 2000, scrolled: 50, leaves: false },
])(
  'dragged by $travel at $speed, with its body scrolled by $scrolled, it leaves: $leaves',
  async ({ travel, speed, scrolled, leaves }) => {
    renderKit(<Owner />);
    await screen.findByText('Bandung');
    scrollTo(scrolled);
    drag(travel, speed);
    expect(screen.queryByText('Bandung') === null).toBe(leaves);
  },
);

test('asks its owner once for each opening, by the page behind it or by the back key', async () => {
  renderKit(<Owner />);
  const behind = (await screen.findAllByLabelText('Close'))[0];
  fireEvent.press(behind);
  expect(screen.queryByText('Bandung')).toBeNull();
  fireEvent.press(screen.getByText('Pilih kota'));
  fireEvent(await screen.findByText('Bandung'), 'requestClose');
  expect(asked).toHaveBeenCalledTimes(2);
  expect(screen.queryByText('Bandung')).toBeNull();
});

test('comes back to an owner that keeps it open, and may be asked to close again', async () => {
  jest.useFakeTimers();
  renderKit(<Owner keepsOpen />);
  await screen.findByText('Bandung');
  const panel = () => screen.UNSAFE_getByType(Modal).findByProps({ accessibilityViewIsModal: true }).parent;
  drag(200);
  fireEvent.press(screen.getAllByLabelText('Close')[0]);
  expect(asked).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(500));
  screen.rerender(<Owner keepsOpen />);
  expect(panel()).toHaveStyle({ transform: [{ translateY: 0 }] });
  fireEvent.press(screen.getAllByLabelText('Close')[0]);
  expect(asked).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('has no header without a title', async () => {
  renderKit(
    <Sheet visible onClose={asked} subtitle="Pilih satu">
      <Text>Bandung</Text>
    </Sheet>,
  );
  await screen.findByText('Bandung');
  expect(screen.queryByText('Pilih satu')).toBeNull();
  expect(screen.getAllByLabelText('Close')).toHaveLength(1);
});

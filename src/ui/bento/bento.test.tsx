/*
 * Tests how the list, tile, chip row and form pieces behave inside each other. The first group
 * checks what a container tells its content about the surface below it. The others press, render
 * or measure single pieces, with layout values faked where the test needs a position.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { type ReactElement, use } from 'react';
import { Dimensions, ScrollView, Text, View } from 'react-native';
import { Chip } from '@/kit/Chip';
import { InSheetContext, OnSurfaceContext } from '@/kit/surface';
import { renderKit } from '@/testing/renderKit';
import { FormTile } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { BentoChipRow, BentoIconButton } from './BentoControls';
import { BentoList, BentoRow } from './BentoList';
import { BentoTile } from './BentoTile';

const SurfaceLabel = () => <Text>{use(OnSurfaceContext) ? 'on a surface' : 'on the page'}</Text>;
const onCard = (element: ReactElement) => <OnSurfaceContext value>{element}</OnSurfaceContext>;
const inSheet = (element: ReactElement) => <InSheetContext value>{element}</InSheetContext>;

// Each entry has a name, a function that puts the content into the container, and the text that
// `SurfaceLabel` must then show. The entries with `onCard` start from true, so they pass only if
// the container sets the value back to false.
test.each<[string, (content: ReactElement) => ReactElement, string]>([
  ['a plain tile', (content) => <BentoTile>{content}</BentoTile>, 'on a surface'],
  ['a coloured tile on a card', (content) => onCard(<BentoTile tone="accent">{content}</BentoTile>), 'on the page'],
  ['a list', (content) => <BentoList>{content}</BentoList>, 'on a surface'],
  ['an inset on the page', (content) => <Inset>{content}</Inset>, 'on a surface'],
  ['an inset on a card', (content) => onCard(<Inset>{content}</Inset>), 'on the page'],
  ['a coloured inset', (content) => <Inset tone="warning">{content}</Inset>, 'on the page'],
  ['a form group', (content) => <FormTile title="Stock">{content}</FormTile>, 'on a surface'],
  ['a form group in a sheet', (content) => inSheet(<FormTile title="Stock">{content}</FormTile>), 'on the page'],
])('OnSurfaceContext is right for the content of %s', (_, container, expectedText) => {
  renderKit(container(<SurfaceLabel />));
  expect(screen.getByText(expectedText)).toBeTruthy();
});

test('a button at the end of a row does not open the row', () => {
  const open = jest.fn();
  const remove = jest.fn();
  const trailing = <BentoIconButton icon="trash-2" label="Remove" onPress={remove} danger />;
  renderKit(<BentoRow title="Kopi" lines={['', 'Rp 18.000', null, 'Stock 4']} onPress={open} trailing={trailing} />);
  // The button stands beside the pressable part of the row and not inside it, so this press
  // reaches only `remove`.
  fireEvent.press(screen.getByRole('button', { name: 'Remove' }));
  expect([remove, open].map((action) => action.mock.calls.length)).toEqual([1, 0]);
  // The text has no handler of its own. The press goes up to the row, which calls `open`.
  fireEvent.press(screen.getByText('Stock 4'));
  expect(open).toHaveBeenCalledTimes(1);
});

test('a tile shows the text "0", but not the number 0', () => {
  renderKit(<BentoTile label="Orders" value="0" />);
  expect(screen.getByText('0')).toBeTruthy();
  // The tile tests `value` for truth: the text "0" is truthy, the number 0 is not.
  screen.rerender(<BentoTile label="Orders" value={0} />);
  expect(screen.queryByText('0')).toBeNull();
});

test('the row of chips scrolls to an active chip that is out of view, and back when the active chip is near the start', async () => {
  const { width } = Dimensions.get('window');
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo');
  await renderKit(
    <BentoChipRow>
      <Chip label="Semua" active />
    </BentoChipRow>,
  );
  // Fakes a chip of width 80 at `x` and reports a new content size, which makes the row measure
  // the chip. The middle of the chip is then `x + 40`.
  function placeChipAt(x: number) {
    jest.spyOn(View.prototype, 'measureLayout').mockImplementation((_row, onMeasured) => onMeasured(x, 0, 80, 40));
    return fireEvent(screen.getByLabelText('Semua'), 'contentSizeChange');
  }
  // The middle is 140, which is not beyond 75% of the window width, and the row has not scrolled
  // yet. It stays where it is.
  await placeChipAt(100);
  expect(scrollTo).not.toHaveBeenCalled();
  // The middle is `width + 40`. Minus half the window, this gives `width / 2 + 40`, which puts the
  // chip in the centre.
  await placeChipAt(width);
  expect(scrollTo).toHaveBeenCalledWith({ x: width / 2 + 40, animated: false });
  // The middle is 40, but the row has scrolled before, so it goes back to 0 and forgets that it
  // had scrolled.
  await placeChipAt(0);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, animated: false });
  // Nothing is left to undo now, so the count stays at 2.
  await placeChipAt(0);
  expect(scrollTo).toHaveBeenCalledTimes(2);
});

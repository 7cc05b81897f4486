/*
 * Checks the placeholders from the size rules of a single box up to whole grids and cart rows. The
 * tests read rendered styles and compare just the properties they name. Some switch the active
 * theme through `setActiveTheme`, which components read without a prop.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Animated, StyleSheet, View } from 'react-native';
import { setActiveTheme } from '@/pos/theme/active';
import { POS_THEMES } from '@/pos/theme/themes';
import { ProductGridSkeleton } from './CatalogSkeletons';
import { CartRowSkeleton } from './CheckoutSkeletons';
import { HomePosSkeleton } from './PageSkeletons';
import { ThemedShimmer } from './Shimmer';
import { shimmerBoxStyle } from './shimmerBox';

// The rows pin down units and precedence. A numeric `width` of 4 stays 4 points, but the string
// `'4'` counts units and gives 16. `width` wins over `w`, `circle` over `borderRadius`, and `mt`
// over `my`, so `my: 2, mt: 1` gives 4 above and 8 below.
test.each([
  [{}, { width: '100%', height: 14, borderRadius: 6 }],
  [
    { w: 4, h: 3.5 },
    { width: 16, height: 14 },
  ],
  [{ width: 4 }, { width: 4 }],
  [{ width: '4' }, { width: 16 }],
  [{ width: '120px', w: 9 }, { width: 120 }],
  [{ w: '70%' }, { width: '70%' }],
  [{ rounded: '2xl' }, { borderRadius: 16 }],
  [{ rounded: 16 }, { borderRadius: 16 }],
  [{ rounded: '16' }, { borderRadius: 64 }],
  [{ circle: true, borderRadius: 3 }, { borderRadius: 9999 }],
  [{ borderRadius: 0, rounded: 'lg' }, { borderRadius: 0 }],
  [
    { my: 2, mt: 1 },
    { marginTop: 4, marginBottom: 8 },
  ],
])('the shimmer box %o has the style %o', (box, style) => {
  expect(shimmerBoxStyle(box)).toMatchObject(style);
});

test('all placeholders share one animation, which starts after a moment and stops with the last placeholder', () => {
  // Fake timers must be in place before rendering, so that the delay runs on them. Nothing has
  // started at 150 ms, and the loop runs by 250 ms.
  jest.useFakeTimers();
  const loop = jest.spyOn(Animated, 'loop');
  render(<HomePosSkeleton />);
  act(() => jest.advanceTimersByTime(150));
  expect(loop).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(100));
  expect(loop).toHaveBeenCalledTimes(1);
  // The spy wraps the very animation object that the shared sweep holds, so it has to be set
  // before unmounting.
  const stop = jest.spyOn(loop.mock.results[0].value, 'stop');
  screen.unmount();
  expect(stop).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('a placeholder has the colour and corners of the theme', () => {
  act(() => setActiveTheme('midnight'));
  render(<ThemedShimmer rounded="lg" style={{ opacity: 0.5 }} />);
  expect(screen.toJSON()).toHaveStyle({ backgroundColor: '#1D222A', opacity: 0.5 });
  screen.rerender(<ThemedShimmer circle />);
  expect(screen.toJSON()).toHaveStyle({ borderRadius: 9999 });
});

// Zero columns count as one, which gives three full-width cells.
test.each([
  [{}, 6, '50%'],
  [{ columns: 0 }, 3, '100%'],
  [{ columns: 4, rows: 1, viewMode: 'list' }, 4, '25%'],
])('a product grid with %j has %d cells with the width %s', (props, count, width) => {
  render(<ProductGridSkeleton {...props} />);
  // Arrays must have equal length to match, so this checks the number of cells too.
  expect(screen.toJSON()).toMatchObject({ children: Array(count).fill({ props: { style: { width } } }) });
});

test('cards and cart rows have the shapes of the theme’s order styles', async () => {
  const drawn = () => screen.UNSAFE_queryAllByType(View).map(({ props }) => StyleSheet.flatten(props.style));
  const shows = (style: object) => waitFor(() => expect(drawn()).toContainEqual(expect.objectContaining(style)));
  render(<ProductGridSkeleton theme={POS_THEMES.bento} viewMode="compact" />);
  await shows({ width: 30, height: 30, borderRadius: 11 });
  screen.rerender(<ProductGridSkeleton theme={POS_THEMES.neo} />);
  await shows({ backgroundColor: '#000000', right: -3, bottom: -3 });
  act(() => setActiveTheme('catalog'));
  render(<CartRowSkeleton />);
  // The stepper bar: 2 × 26 + 32 = 84.
  await shows({ width: 84, height: 26 });
  act(() => setActiveTheme('classic'));
  await shows({ width: 40, height: 104 });
});

/*
 * Renders the mock components and checks the props, texts and styles that come out, without
 * comparing pictures. The till tests go through drawTill, which starts from a real theme and can
 * replace parts of its mock settings. The other tests render a single component and read the
 * computed paths, fills or sizes from it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { Path, Rect } from 'react-native-svg';
import type { PosThemeId } from '@/lib/shop/themeIds';
import { buildMockContext } from '../pickers/mockContext';
import { POS_THEMES } from '../theme/posPresets';
import type { PosMockSpec } from '../theme/records';
import { Canvas } from './canvases';
import { GradientFill, hueStops } from './gradients';
import { MockFrame } from './MockFrame';
import { NeonFrame } from './NeonFrame';
import { PosMockup } from './PosMockup';
import { PosTile } from './pos/PosTile';

/**
 * The mockup is hidden from accessibility queries, so its texts are found only with this option.
 */
const queryTexts = (text: string) => screen.queryAllByText(text, { includeHiddenElements: true });

/**
 * The spread is shallow: a `components` object in `change` replaces the theme's whole set. The
 * blank shop name makes the mockup show its sample name, which the tests look for.
 */
function drawTill(id: PosThemeId, change: Partial<PosMockSpec> = {}, currency = 'Rp') {
  const preset = { ...POS_THEMES[id], mock: { ...POS_THEMES[id].mock, ...change } };
  render(<PosMockup preset={preset} context={buildMockContext({ locale: 'en', shopName: ' ', currency })} />);
}

describe('a till in miniature', () => {
  test.each<[PosThemeId, number, string]>([
    ['bento', 4, '#F3F4F8'],
    ['touch', 4, '#f6f6ff'],
    ['compact', 6, '#F3F4F6'],
    ['kawaii', 3, '#FFF5F9'],
    ['catalog', 0, '#F3F4F6'],
    ['pro', 6, '#F7F7F8'],
  ])('the till in the theme %s has %d products on the background %s, the shop’s name and one pay button', (id, tiles, page) => {
    drawTill(id);
    // This checks the order as well as the number: 4 tiles must have the indexes 0, 1, 2, 3. For 0
    // tiles, both lists are empty.
    expect(screen.UNSAFE_queryAllByType(PosTile).map((tile) => tile.props.index)).toEqual([...Array(tiles).keys()]);
    expect(screen.UNSAFE_getByType(MockFrame).props.page).toBe(page);
    expect(['Korvanta', 'All', 'Pay'].map((text) => queryTexts(text).length)).toEqual([1, 1, 1]);
    // The default query skips hidden elements, so finding nothing here proves that screen readers
    // don't get the fake button.
    expect(screen.queryByText('Pay')).toBeNull();
  });

  test('unknown variants are shown in their plain form', () => {
    drawTill('classic', { components: { topBar: 'new', tile: 'new', pay: 'new' } }, '$');
    expect(['Korvanta', 'All', '$4.50', '$9.00'].map((text) => queryTexts(text).length)).toEqual([1, 1, 4, 1]);
  });

  test('a long table repeats its samples, and only its third row is low on stock', () => {
    drawTill('catalog', { rows: 7 });
    // The table has four samples, so the rows with index 2 and 6 both show a stock of 3.
    const [third, seventh] = queryTexts('3');
    expect(third).toHaveStyle({ color: '#DC2626' });
    expect(seventh).toHaveStyle({ color: '#111827' });
  });
});

test('a neon frame follows the size of its box, but ignores changes of half a point or less', () => {
  render(<NeonFrame main="#4945ff" fill="#000000" />);
  const outlines = () => screen.UNSAFE_queryAllByType(Path).map((path) => path.props.d);
  // The test renderer computes no layout, so the event has to be fired by hand.
  const layOut = (width: number, height: number) =>
    fireEvent(screen.UNSAFE_getAllByType(View)[0], 'layout', { nativeEvent: { layout: { width, height } } });
  expect(outlines()).toEqual([]);
  layOut(100, 20);
  layOut(100.4, 20.3);
  expect(outlines()).toEqual(Array(2).fill('M6.4 1.4H98.6V13.6L93.6 18.6H1.4V6.4Z'));
  // The width is 0.6 more than the 100 in use, so the frame is redrawn, with its right edge at
  // 100.6 - 1.4 = 99.2. Compared with the ignored 100.4, the change would be too small.
  layOut(100.6, 20);
  expect(outlines()[0]).toContain('H99.2');
});

test('each gradient has a unique id', () => {
  render(
    <>
      <GradientFill stops={hueStops('#ff0000', 30)} />
      <GradientFill stops={hueStops('#0000ff', 30)} />
    </>,
  );
  const [first, second] = screen.UNSAFE_getAllByType(Rect).map((rect) => rect.props.fill);
  expect(first).toMatch(/^url\(#lg[a-z0-9]+\)$/i);
  expect(second).not.toBe(first);
});

test('a drawing keeps the fractions of its size, because a line thinner than a point would disappear otherwise', () => {
  render(
    <Canvas width={4.5} height={0.6}>
      <Path d="M0 0.3H4.5" />
    </Canvas>,
  );
  // A minimum size wins over a smaller width or height in the layout, so the larger value is the
  // one that counts.
  const { width, height, minWidth = 0, minHeight = 0 } = StyleSheet.flatten(screen.root.props.style);
  expect([Math.max(width, minWidth), Math.max(height, minHeight)]).toEqual([4.5, 0.6]);
});

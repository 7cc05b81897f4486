import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { PosThemeId } from '@/lib/shop/themeIds';
import { useGlobalStore } from '@/pos/data/globalState';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { orderStyles } from '@/pos/shelf/order/orderStyles';
import { POS_THEMES } from '@/pos/theme/themes';
import { ProductItemPos } from './ProductItemPos';
import type { ProductTileProps } from './tileProps';

const COFFEE = {
  id: 1,
  product_name: 'Kopi',
  sku: 'K-1',
  stock: 9,
  price: 900,
  product_categories: { product_category_name: 'Panas' },
};

function show(id: PosThemeId, fields: Partial<PosCatalogProduct> = {}, props: Partial<ProductTileProps> = {}) {
  const theme = POS_THEMES[id];
  const calls = { onOpen: jest.fn(), onPrimaryAction: jest.fn(() => true) };
  render(
    <ProductItemPos
      product={{ ...COFFEE, ...fields }}
      theme={theme}
      os={orderStyles(theme)}
      shopCurrency="Rp"
      {...calls}
      {...props}
    />,
  );
  return calls;
}
const button = (name: string) => screen.getByRole('button', { name });

beforeAll(() => useGlobalStore.setState(({ state }) => ({ state: { ...state, language: 'en' } })));
afterEach(() => jest.useRealTimers());

describe.each([
  ['classic', 'grid', 'Sold Out'],
  ['classic', 'list', 'Sold Out'],
  ['neo', 'grid', 'Sold Out'],
  ['bento', 'list', 'Sold Out'],
  ['tiles', 'grid', 'Sold Out'],
  ['catalog', 'grid', 'Out of stock'],
  ['catalog', 'list', 'Out'],
] as const)('in the theme %s and the %s view', (id, viewMode, soldOut) => {
  test('the add button adds the product, and the rest of the tile opens it', () => {
    const { onOpen, onPrimaryAction } = show(id, {}, { viewMode });
    fireEvent.press(button('Add Kopi'), { timeStamp: 5 });
    expect(onPrimaryAction).toHaveBeenCalledWith(COFFEE, null, 5);
    expect(onOpen).not.toHaveBeenCalled();
    fireEvent.press(screen.getByText('Rp900'));
    fireEvent(button('Kopi'), 'accessibilityAction');
    expect(onOpen.mock.calls).toEqual([[COFFEE], [COFFEE]]);
  });

  test('a sold-out product is marked and can only be opened', () => {
    const { onOpen } = show(id, { is_bundle: 1, bundle: { available: 0 } }, { viewMode });
    expect(screen.getByText(soldOut)).toBeOnTheScreen();
    expect(button('Add Kopi')).toBeDisabled();
    fireEvent.press(button('Kopi'));
    expect(onOpen).toHaveBeenCalledTimes(1);
  });
});

test.each([
  ['an accepted add', 'Add Kopi', {}, true],
  ['a refused add', 'Add Kopi', { onPrimaryAction: () => false }, false],
  ['opening the choices', 'Choose options for Kopi', { supportsQuickAdd: false }, false],
])('after %s, the button "%s" with %j shows "Added": %p', (_, name, props, flashes) => {
  jest.useFakeTimers();
  show('kawaii', {}, props);
  fireEvent.press(button(name));
  expect(!!screen.queryByText('Added')).toBe(flashes);
  act(() => jest.advanceTimersByTime(650));
  expect(screen.getByText('Add')).toBeOnTheScreen();
});

const OFFER = { effective_price: 450, is_promoted: 1 };

test.each<[PosThemeId, Partial<PosCatalogProduct>, Partial<ProductTileProps>, string[], string[]]>([
  ['classic', OFFER, {}, ['Rp450', 'Rp900', '-50%', 'PROMO'], []],
  ['classic', OFFER, { viewMode: 'list' }, ['Rp900'], ['-50%']],
  ['classic', { is_promoted: '0', product_categories: null }, {}, ['-'], ['PROMO']],
  ['neo', { ...OFFER, is_bundle: 1 }, { sellerName: 'Sari' }, ['BUNDLE', 'Panas · Sari', 'Add'], ['PROMO']],
  ['neo', OFFER, { viewMode: 'compact' }, ['Rp450'], ['Rp900', 'Panas', 'Add']],
  ['contrast', {}, { viewMode: 'compact' }, ['Add'], []],
  ['pro', { is_bundle: 1 }, { sellerName: 'Sari' }, ['Bundle · K-1 · 9 in stock · Sari'], ['Panas']],
  ['catalog', {}, { viewMode: 'list', cellWidth: 559 }, ['K-1 · Panas'], ['K-1']],
  ['catalog', {}, { viewMode: 'list', cellWidth: 560 }, ['K-1', 'Panas'], []],
])('in the theme %s, the product %j with the props %j shows %j and not %j', (id, fields, props, shown, hidden) => {
  show(id, fields, props);
  expect([...shown, ...hidden].filter((text) => screen.queryByText(text))).toEqual(shown);
});

test.each([
  [5, '#B45309'],
  [6, POS_THEMES.catalog.colors.text],
])('in a table, a stock of %i has the colour %s', (stock, color) => {
  show('catalog', { stock }, { viewMode: 'list' });
  expect(screen.getByText(String(stock))).toHaveStyle({ color });
});

import { useUserStore } from '@/pos/data/session';
import {
  filterCatalog,
  growSearchIndex,
  mergeSearchResults,
  needsServerSearch,
  resolveSubmitTarget,
} from '@/pos/goods/catalogSearch';
import { keepProducts, type SortKey, sortProducts } from '@/pos/goods/productSort';
import { isSellable } from '@/pos/goods/saleRules';
import {
  buildSellerIndex,
  isMultivendorShop,
  lineSellerName,
  OWN_SHOP_ID,
  receiptSellerLine,
  sellerChips,
} from '@/pos/goods/sellers';
import * as shopTypes from '@/pos/goods/shopTypeRules';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { isVariantInStock } from '@/pos/goods/variantMatrix';
import { gridColumns } from './gridColumns';

const PRODUCTS: PosCatalogProduct[] = [
  {
    id: 1,
    product_name: 'Crème  Brûlée ABC',
    product_category_id: 2,
    seller_id: 5,
    price: 30,
    product_variants: [{ id: 11, barcode: '0123' }],
  },
  {
    id: 2,
    product_name: 'Es Kopi Susu',
    product_category_id: 1,
    seller_id: 5,
    seller_name: 'Toko Beta',
    price: 10,
    created_at: '2025-01-01',
  },
  {
    id: 3,
    product_name: 'Kopi',
    product_category_id: 1,
    seller_id: '0',
    sellers: { id: 7 },
    barcode: '0123',
    price: 50,
    effective_price: 0,
  },
  {
    id: 4,
    product_name: 'Teh',
    sku: 'ABC',
    sellers: { id: 9, display_name: 'Toko Alfa' },
    price: 10,
    created_at: '2025-02-01',
    product_variants: [{ id: 41, sku: 'T-J', product_variant_name: 'Jumbo' }],
  },
];
const ids = (products: readonly PosCatalogProduct[]) => products.map(({ id }) => id);

test.each([
  [{ query: ' SUSU   kopi ' }, [2]],
  [{ query: 'creme brulee' }, [1]],
  [{ query: 'abc' }, [4, 1]],
  [{ query: 'jumbo' }, [4]],
  [{ categoryId: 1 }, [2, 3]],
  [{ sellerId: OWN_SHOP_ID }, [3]],
  [{ sellerId: '5', query: 'kopi' }, [2]],
])('the filter %j finds the products %j', (filters, foundIds) => {
  expect(ids(filterCatalog(PRODUCTS, filters))).toEqual(foundIds);
});

test('a search with an incomplete index still finds every product once', () => {
  const products = [1, 2, 3].map((id) => ({ id, product_name: `Kopi ${id}` }));
  expect(growSearchIndex(products, 2)).toBe(true);
  expect(ids(filterCatalog(products, { query: 'kopi' }))).toEqual([1, 2, 3]);
  expect(growSearchIndex(products, 2)).toBe(false);
});

test('without a filter, the same list is returned', () => {
  expect(filterCatalog(PRODUCTS, { query: ' ' })).toBe(PRODUCTS);
});

test.each([
  [' 0123 ', 3, undefined],
  ['t-j', 4, 41],
  ['KOPI', 3, undefined],
  ['susu', 2, undefined],
  ['kop', undefined, undefined],
  ['012', undefined, undefined],
  ['', undefined, undefined],
])('for the text "%s", `resolveSubmitTarget` returns the product %s and the variant %s', (text, product, variant) => {
  const match = resolveSubmitTarget(PRODUCTS, text);
  expect([match?.product.id, match?.variant?.id]).toEqual([product, variant]);
});

test('an incomplete catalogue is also searched on the server from two letters on', () => {
  const asks = (query: string, catalogComplete: boolean) => needsServerSearch({ query, catalogLoaded: true, catalogComplete });
  expect([asks('k ', false), asks('ko', false), asks('ko', true)]).toEqual([false, true, false]);
  expect(ids(mergeSearchResults(PRODUCTS.slice(0, 2), [{ id: 3 }, { id: 2 }, { id: 3 }]))).toEqual([1, 2, 3]);
});

test.each([
  [800, 'grid', 0, 4],
  [100, 'grid', -1, 2],
  [2000, 'grid', 0, 6],
  [2000, 'grid', 1, 7],
  [800, 'other', -1, 3],
  [0, 'compact', 2, 3],
  [1000, 'list', 3, 2],
])('a width of %i in the view %s, with %i extra columns from the theme, results in %i columns', (width, view, delta, columns) => {
  expect(gridColumns(width, view, delta)).toBe(columns);
});

test.each<[SortKey, number[]]>([
  ['az', [1, 2, 3, 4]],
  ['price_low', [3, 4, 2, 1]],
  ['price_high', [1, 4, 2, 3]],
  ['latest', [4, 2, 3, 1]],
])('sorting by %s orders the products as %j', (key, order) => {
  expect(ids(sortProducts([...PRODUCTS].reverse(), key))).toEqual(order);
});

test('the search of the Products tab finds only names with the same blanks and accents', () => {
  expect(['KOPI', ' kopi', 'kopí'].map((text) => ids(keepProducts(PRODUCTS, text, '1')))).toEqual([[2, 3], [2], []]);
});

test("sellers are sorted by name before the shop itself, and an old order line keeps the seller's old name", () => {
  const index = buildSellerIndex([...PRODUCTS, { seller_id: 8 }]);
  expect(sellerChips(index).map(({ label, count }) => `${label} ${count}`)).toEqual([
    '#8 1',
    'Toko Alfa 1',
    'Toko Beta 2',
    'Own shop 1',
  ]);
  expect(sellerChips(buildSellerIndex([PRODUCTS[2]]))).toEqual([]);
  expect(
    [' ', 'Dulu'].map((seller_name_snapshot) => lineSellerName({ seller_name_snapshot, products: PRODUCTS[0] }, index)),
  ).toEqual(['Toko Beta', 'Dulu']);
  expect(receiptSellerLine({ seller_name_snapshot: 'Toko Sejahtera Abadi Makmur Jaya' })).toBe(
    '  Seller: Toko Sejahtera Abadi M',
  );
  expect(receiptSellerLine({ seller_name_snapshot: ' ' })).toBe('');
  expect(['true', 'yes', 2].map((is_multivendor) => isMultivendorShop(null, { is_multivendor }))).toEqual([true, false, false]);
});

test.each([
  [' fnb ', 'DINE_IN', false, true, 'On Queue', undefined],
  ['RETAIL', 'DELIVERY', true, true, 'On Process', undefined],
  [undefined, 'POS', true, true, 'On Process', undefined],
  ['BOOKING', 'POS', false, false, 'Confirmed', 'booking'],
  ['DIGITAL', 'POS', false, true, 'Paid', 'digital'],
  ['RENTAL', 'POS', true, false, 'Reserved', 'rental'],
])(
  'in a shop of type %j, orders start as %s (with shipping: %s, scans add directly: %s)',
  (shopType, orderType, shipped, scans, paid, tone) => {
    expect([
      shopTypes.getDefaultPosOrderType(shopType),
      shopTypes.isPosDeliveryRequired({ shopType, orderType }),
      shopTypes.isPosScannerDirectAddAllowed(shopType),
      shopTypes.getTransactionLabels(shopType)[1],
      shopTypes.getPosCheckoutNotice(shopType)?.tone,
    ]).toEqual([orderType, shipped, scans, paid, tone]);
  },
);

test.each([
  ['RETAIL', 0, false],
  ['FNB', 0, false],
  ['DIGITAL', 1, false],
  ['DIGITAL', 0, true],
  ['BOOKING', 1, true],
  ['RENTAL', 1, true],
])('in a shop of type %s with is_use_stock %d, a product without stock can be sold: %s', (shop_type, is_use_stock, sold) => {
  const shop = { shop_type, is_use_stock };
  useUserStore.setState({ user: { shop } });
  expect([isSellable({ id: 1, stock: 0 }), isVariantInStock({ id: 2, stock: 0 })]).toEqual([sold, sold]);
});

import type { TextStyle } from 'react-native';

export type MockFont = Pick<TextStyle, 'fontFamily' | 'fontWeight' | 'fontStyle' | 'letterSpacing'>;

/** The look of a preview. Sizes are in points of the unscaled preview. */
export type MockSpec = {
  dark?: boolean;
  /** The colour of the page. By default, a pale shade of the main colour. */
  pageBg?: string;
  surface: string;
  text: string;
  textMuted: string;
  border: string;
  /** The colour of dividers, and of bars that represent text. */
  line: string;
  borderWidth: number;
  radius: { card: number; button: number; input: number; chip?: number };
  softShadow?: boolean;
  /** The offset of a solid shadow; 0 for none. */
  hardShadow: number;
  /** The width of a product picture divided by its height. */
  imageAspect: number;
  gap: number;
  headingFont: MockFont;
  bodyFont: MockFont;
  pattern?: 'checker' | 'aurora' | 'kraft' | 'chalk' | 'ruled';
  /** The variant of each component. For an unknown name, a component has its plain form. */
  components: Partial<
    Record<'header' | 'chips' | 'section' | 'grid' | 'card' | 'checkout' | 'topBar' | 'tabs' | 'tile' | 'pay', string>
  >;
  hero?: 'ribbon' | 'megasale' | 'lantern';
  ornament?: string;
  band?: string;
  elevated?: string;
  outline?: string;
  upperLabels?: boolean;
};

export type PosMockSpec = MockSpec & {
  columns: number;
  rows?: number;
  fontScale: number;
  payHeight: number;
  padding: number;
  selectedFill?: string;
  palette?: string[];
  layout?: 'table' | 'columns';
};

export type ThemePreset<Mock extends MockSpec = MockSpec> = {
  id: string;
  nameKey: string;
  taglineKey: string;
  /** `font`, `fontScale` and `radius` describe the full-size theme. */
  font: string;
  fontScale: number;
  radius: Record<'card' | 'button' | 'input' | 'full', number | 'pill'>;
  mock: Mock;
};

/** The sample texts of the previews, each with its text key. */
export const MOCK_LABEL_KEYS = {
  section: 'shopProfile.theme.mockSection',
  all: 'shopProfile.theme.mockAll',
  seeAll: 'shopProfile.theme.mockSeeAll',
  search: 'shopProfile.theme.mockSearch',
  add: 'shopProfile.theme.mockAdd',
  checkout: 'shopProfile.theme.mockCheckout',
  addToCart: 'shopProfile.theme.mockAddToCart',
  buyNow: 'shopProfile.theme.mockBuyNow',
  sold: 'shopProfile.theme.mockSold',
  pay: 'shopProfile.theme.mockPay',
  total: 'shopProfile.theme.mockTotal',
  product: 'shopProfile.theme.mockProduct',
  newBadge: 'shopProfile.theme.mockNew',
  kicker: 'shopProfile.theme.mockKicker',
  viewDetail: 'shopProfile.theme.mockViewDetail',
  save: 'shopProfile.theme.mockSave',
  unit: 'shopProfile.theme.mockUnit',
  sku: 'shopProfile.theme.mockSku',
  name: 'shopProfile.theme.mockName',
  stockColumn: 'shopProfile.theme.mockStockColumn',
  price: 'shopProfile.theme.mockPrice',
  fresh: 'shopProfile.theme.mockFresh',
  handmade: 'shopProfile.theme.mockHandmade',
  saleLive: 'shopProfile.theme.mockSaleLive',
  freeShipping: 'shopProfile.theme.mockFreeShipping',
  shopNow: 'shopProfile.theme.mockShopNow',
  stock: 'shopProfile.theme.mockStock',
  newDrop: 'shopProfile.theme.mockNewDrop',
} as const;

export type MockContext = {
  mainColor: string;
  shopName: string;
  currency: string;
  labels: Record<keyof typeof MOCK_LABEL_KEYS, string>;
};

/** The props that the components of a preview share. */
export type MockProps = { m: MockSpec; main: string; ctx: MockContext };
export type PosMockProps = MockProps & { m: PosMockSpec };

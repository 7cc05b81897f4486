import type { UiLook } from '@/lib/look/uiTokens';
import type { PosThemeBase } from '@/lib/shop/posThemes';
import type { PosThemeId } from '@/lib/shop/themeIds';
import type { FontSetId } from './fontSets';

type ColorToken =
  | 'pageBg'
  | 'surface'
  | 'subtle'
  | 'track'
  | 'mutedBg'
  | 'ink'
  | 'text'
  | 'textMuted'
  | 'faint'
  | 'onAccent'
  | 'border'
  | 'borderStrong'
  | 'divider';

export type RadiusBucket = 'none' | 'xs' | 'sm' | 'md' | 'lg' | 'xl' | 'full';

/** Everything a look of the till says about itself. Sizes are in points, shares from 0 to 1, turns of hue in degrees. */
export type PosTheme = {
  id: PosThemeId;
  name: PosThemeBase['name'];
  tagline: PosThemeBase['tagline'];
  dark: boolean;
  colors: Record<ColorToken, string>;
  /** The share of the shop's colour in the page. */
  pageTint?: number;
  /** How far the second colour of a gradient is turned from the first; with `page`, a browser's page shows one too. */
  gradient?: { shift: number; page?: boolean };
  radius: Record<'card' | 'button' | 'input' | 'chip' | 'pill', number> & { scale: Record<RadiusBucket, number> };
  shadow: {
    style: 'none' | 'classic' | 'soft' | 'tinted' | 'hard';
    color?: string;
    y?: number;
    blur?: number;
    alpha?: number;
    offset?: number;
  };
  border: {
    style: 'none' | 'plain' | 'hairline' | 'thick' | 'chunky';
    width: number;
    inputWidth?: number;
    inputColor?: string;
  };
  button: {
    fill?: string;
    /** Text on the shop's colour is judged by contrast, not by brightness. */
    darkTextOnPrimary?: boolean;
    style?: 'brutal' | 'black';
    border?: { width: number; color: string };
    uppercase?: boolean;
    letterSpacing?: number;
    outline?: boolean;
  };
  selection?: { fill: string; fg: string; ring: number; ringColor: string };
  pay?: { fill: string; fg: string };
  focusRing?: { color?: string; width: number; offset: number };
  /** The keys that stand for an action, shown where `layout.shortcutHints` is set. */
  hints?: Record<string, string>;
  layout: {
    originalRadii?: boolean;
    minTapTarget?: number;
    cardImageScale?: number;
    buttonHeight?: number;
    shortcutHints?: boolean;
    floatingNav?: boolean;
    categorySidebar?: boolean;
    homeHero?: boolean;
    defaultView?: 'grid' | 'compact' | 'list';
    gridColumnsDelta?: number;
  };
  fontScale: number;
  space?: number;
  fontSet?: FontSetId;
  /** Which drawing of each block the theme takes; "classic" where it says nothing. */
  components: Partial<
    Record<'recipe' | 'sheet' | 'topBar' | 'categoryTabs' | 'productTile' | 'badge' | 'cartRow' | 'keypad' | 'payButton', string>
  >;
  /** One colour for each category. */
  palette?: string[];
  pastel?: { hues: number[]; lift: number };
  wash?: { hues: number[]; alpha: number };
  /** Tiles, chips and buttons of the strongest contrast. Without a highlight, the shop's colour serves. */
  ink?: UiLook['ink'];
  glass?: { fill: string; strong: string; edge: string; blur: number };
  paper?: { fill: string; rule: string; ruleSoft: string; dash: 'solid' | 'dashed' | 'dotted' };
  table?: { zebra: string; head: string; rule: string; columns?: string[] };
  /** The shape of the edge along sheets, bars and the pay button. */
  edge?: 'zigzag' | 'scallop';
  ornament?: string;
  /** The least contrast of accents on white, on light themes. */
  accentContrast?: number;
  shimmer?: { base: string; nativeFill?: string; nativeOpacity?: number };
};

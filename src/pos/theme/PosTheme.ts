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

/** A theme of the till. Sizes are in points, and hue shifts are in degrees. Shares are numbers from 0 to 1. */
export type PosTheme = {
  id: PosThemeId;
  name: PosThemeBase['name'];
  tagline: PosThemeBase['tagline'];
  dark: boolean;
  colors: Record<ColorToken, string>;
  /** The share of the shop's colour in the page's background. */
  pageTint?: number;
  /** `shift` is the hue difference between the two colours. `page` has no effect yet: only code in `pos/shelf` reads `page`. */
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
    /** Set this to choose black or white text on the shop's colour by contrast instead of brightness. */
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
  /** The keyboard shortcuts by action. They are visible only if `layout.shortcutHints` is set. */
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
  /** The variant of each component. The default is "classic". `recipe` is the general design of the theme, such as "paper". */
  components: Partial<
    Record<'recipe' | 'sheet' | 'topBar' | 'categoryTabs' | 'productTile' | 'badge' | 'cartRow' | 'keypad' | 'payButton', string>
  >;
  /** The colours of the categories. */
  palette?: string[];
  pastel?: { hues: number[]; lift: number };
  wash?: { hues: number[]; alpha: number };
  /** The colours of strongly filled boxes, such as a selected chip. By default, they are filled with the text colour. */
  ink?: UiLook['ink'];
  glass?: { fill: string; strong: string; edge: string; blur: number };
  paper?: { fill: string; rule: string; ruleSoft: string; dash: 'solid' | 'dashed' | 'dotted' };
  table?: { zebra: string; head: string; rule: string; columns?: string[] };
  /** The shape of the edge of some surfaces, such as cards. */
  edge?: 'zigzag' | 'scallop';
  ornament?: string;
  /** The least contrast between accents and white, in light themes. */
  accentContrast?: number;
  shimmer?: { base: string; nativeFill?: string; nativeOpacity?: number };
};

import type { PosTheme } from '@/pos/theme/PosTheme';
import type { Style, textStylesFor } from './notation';

/* Types of the order styles: a theme's styles for product tiles, the cart and other elements of the order pages. */

export type Styles<Key extends string> = Record<Key, Style>;
export type Colours<Key extends string> = Record<Key, string>;
export type Sizes<Key extends string> = Record<Key, number>;
export type Flags<Key extends string> = Record<Key, boolean>;
/** Features that only some recipes have. In all other recipes, they are null. */
export type Extras<Fields> = { [Key in keyof Fields]: Fields[Key] | null };

export type CategoryKey = string | number | null | undefined;
export type Gradient = { from: string; to: string };
export type EdgeKind = NonNullable<PosTheme['edge']>;
/** A zigzag or scalloped edge with the depth `size` and the background `bg`. */
export type Edge = { kind: EdgeKind; color: string; size: number; side?: 'top' | 'left' | 'bottom'; bg?: string };
export type HueFill = Colours<'bg' | 'fg' | 'well'>;

export type ProductTable = Styles<'wrap' | 'head' | 'headText' | 'row' | 'rowCompact' | 'zebra' | 'hovered' | 'pressed'> &
  Styles<'thumb' | 'sku' | 'name' | 'sub' | 'stock' | 'stockNarrow' | 'stockLow' | 'stockOut' | 'price' | 'priceNarrow' | 'add'> &
  Sizes<'addCell' | 'narrowAt' | 'lowStock'> & { columns?: string[] };

export type TileLook = Styles<'card' | 'cardHovered' | 'cardPressed' | 'image' | 'body' | 'category' | 'meta' | 'name'> &
  Styles<'price' | 'strike' | 'add' | 'addText' | 'addDisabled' | 'addPressed'> &
  Colours<'addFg' | 'addedBg' | 'addedFg' | 'addDisabledFg'> &
  Sizes<'imageInset' | 'imageInnerRadius' | 'listThumb'> &
  Flags<'imageRound' | 'hideCategory' | 'metaLine' | 'hueFill' | 'center'> & {
    variant: string;
    imageMode: 'cover' | 'thumb';
    addKind: 'square' | 'bar';
    fill: (category: CategoryKey) => HueFill;
  } & Extras<
    Styles<'dot' | 'priceBlock' | 'rule' | 'addIconWrap'> &
      Colours<'addedBorder' | 'addPressedFg'> & {
        categoryChip: boolean;
        addGradient: Gradient;
        washFill: (place: number) => string;
        softFill: (category: CategoryKey) => string;
        shape: Colours<'fill' | 'line' | 'hole' | 'string'>;
        table: ProductTable;
      }
  >;

export type ToastSpec = Styles<'box'> &
  Colours<'fg' | 'icon'> &
  Partial<Flags<'row' | 'upper' | 'hard'> & Sizes<'size'> & Extras<{ edge: EdgeKind; ornament: string }>>;

type KitColors = Colours<'primary' | 'onPrimary' | 'accent' | 'surface' | 'border' | 'text' | 'success' | 'danger'> &
  Colours<'overlay' | 'fill' | 'onFill'> &
  Extras<Colours<'selFill' | 'selFg'>> &
  Partial<Extras<Colours<'paper' | 'pastel' | 'deep' | 'softLine' | 'wash'>>>;

type KitFlags = {
  /** Elements have a solid shadow and move onto it when they are pressed. */
  hard: boolean;
  soft: boolean;
  /** Headings are in capitals, and borders are black. */
  mono: boolean;
  dark: boolean;
  /** Borders are black and thick. */
  ink: boolean;
  /** Icon buttons also show a text. */
  labelIcons: boolean;
};

/** The values from which the styles of a recipe are built. */
export type KitLook = KitFlags &
  Styles<'shadowCard' | 'shadowSm'> & { recipe: string; colors: KitColors; sel: PosTheme['selection'] | null };

/** The styles of a theme in the shop's colour. */
export type DrawnStyles = KitLook & {
  theme: PosTheme;
  tile: TileLook;
  section: Styles<'card' | 'title' | 'inner'> & Colours<'pageBg' | 'panelBg'> & Sizes<'gap'> & Flags<'hard'>;
  select: Styles<'tile' | 'tileActive' | 'label' | 'labelActive' | 'sub' | 'subActive'> &
    Colours<'icon' | 'iconActive' | 'radioOn'> &
    Flags<'hardActive' | 'filledActive'> &
    Extras<{ grid: Sizes<'columns' | 'gap' | 'minHeight'> }>;
  cartRow: Styles<'box' | 'thumbStyle' | 'name' | 'total' | 'unit' | 'meta' | 'metaStrong' | 'note' | 'noteFocused' | 'failed'> &
    Flags<'stacked' | 'flush' | 'hard'> & { variant: string; thumb: number } & Extras<
      Styles<'stripe' | 'leader' | 'totalBlock'> & { layout: 'tally' | 'inline' }
    >;
  stepper: Styles<'track' | 'button' | 'buttonPressed' | 'plus' | 'qty'> &
    Colours<'plusFg' | 'fg' | 'fgPressed' | 'danger'> &
    Sizes<'size' | 'iconSize'> & { removeGlyph: string; hard: boolean } & Extras<{ plusGradient: Gradient; qtyBox: Style }>;
  summary: Styles<'box' | 'title' | 'label' | 'value' | 'negative' | 'divider' | 'totalLabel' | 'totalValue'> &
    Flags<'totalStacked' | 'hard'> &
    Extras<Styles<'totalBlock' | 'doubleRule' | 'thanks'>>;
} & Extras<{ edge: EdgeKind; ornament: string; toast: ToastSpec }>;

export type OrderKitContext = ReturnType<typeof textStylesFor> & {
  t: PosTheme;
  themeColors: PosTheme['colors'];
  primary: string;
  /** Converts a font size to the theme's scale. */
  k: (size: number) => number;
  web: boolean;
  page: string;
  /** The text colour on the primary colour. */
  onP: string;
};

import type { PosTheme } from '@/pos/theme/PosTheme';
import type { Style, typeIn } from './notation';

/*
 * What the till draws of the order styles: its toast, and the shapes that placeholders take. Pages wear the kit. All other
 * blocks stand on the shelf.
 */

export type Styles<Key extends string> = Record<Key, Style>;
export type Colours<Key extends string> = Record<Key, string>;
export type Sizes<Key extends string> = Record<Key, number>;
export type Flags<Key extends string> = Record<Key, boolean>;
/** Features that only some looks have: null in the others. */
export type Extras<Fields> = { [Key in keyof Fields]: Fields[Key] | null };

export type CategoryKey = string | number | null | undefined;
export type Gradient = { from: string; to: string };
export type EdgeKind = NonNullable<PosTheme['edge']>;
/** Asks for a torn or scalloped strip, `size` deep, with `bg` behind it. */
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

/** What a recipe is like as a whole. */
type KitFlags = {
  /** Things stand on a solid shadow, and are pressed into it. */
  hard: boolean;
  soft: boolean;
  /** Capitals and black rules. */
  mono: boolean;
  dark: boolean;
  /** Black rules of two points. */
  ink: boolean;
  /** Icon buttons say their word too. */
  labelIcons: boolean;
};

/** What the blocks of a recipe are drawn from. */
export type KitLook = KitFlags &
  Styles<'shadowCard' | 'shadowSm'> & { recipe: string; colors: KitColors; sel: PosTheme['selection'] | null };

/** A theme in a shop's colour, as ready-made styles. */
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

export type OrderKitContext = ReturnType<typeof typeIn> & {
  t: PosTheme;
  /** The theme's colours. */
  c: PosTheme['colors'];
  primary: string;
  /** A font size in the theme's scale. */
  k: (size: number) => number;
  web: boolean;
  page: string;
  /** Text on the primary colour. */
  onP: string;
};

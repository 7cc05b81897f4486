import type { PosTheme } from '@/pos/theme/PosTheme';
import type { Style, typeIn } from './notation';

/*
 * Whoever changes a look: of all these blocks the till draws `toast` alone. Its placeholders take the shapes of `section`,
 * `select`, `cartRow`, `stepper` and `summary`; the rest is seen in the development gallery at most. Pages wear the kit.
 */

type Styles<Key extends string> = Record<Key, Style>;
type Colours<Key extends string> = Record<Key, string>;
type Sizes<Key extends string> = Record<Key, number>;
type Flags<Key extends string> = Record<Key, boolean>;
/** Features that only some looks have: null in the others. */
type Extras<Fields> = { [Key in keyof Fields]: Fields[Key] | null };

export type CategoryKey = string | number | null | undefined;
export type Gradient = { from: string; to: string };
type EdgeKind = NonNullable<PosTheme['edge']>;
/** Asks for a torn or scalloped strip, `size` deep, with `bg` behind it. */
export type Edge = { kind: EdgeKind; color: string; size: number; side?: 'top' | 'left' | 'bottom'; bg?: string };
type Labelled = Styles<'box' | 'text'>;
type FilledKeyCap = Labelled & Styles<'caption'>;
export type HueFill = Colours<'bg' | 'fg' | 'well'>;

export type Tone = 'neutral' | 'primary' | 'dark' | 'success' | 'danger' | 'warning';
export type BadgeBlock = Labelled & { prefix?: string | null; prefixStyle?: Style; dot?: Style | null };

export type ProductTable = Styles<'wrap' | 'head' | 'headText' | 'row' | 'rowCompact' | 'zebra' | 'hovered' | 'pressed'> &
  Styles<'thumb' | 'sku' | 'name' | 'sub' | 'stock' | 'stockNarrow' | 'stockLow' | 'stockOut' | 'price' | 'priceNarrow' | 'add'> &
  Sizes<'addCell' | 'narrowAt' | 'lowStock'> & { columns?: string[] };

export type ProductTileStyle = Styles<'card' | 'cardHovered' | 'cardPressed' | 'image' | 'body' | 'category' | 'meta' | 'name'> &
  Styles<'price' | 'strike' | 'add' | 'addText' | 'addDisabled' | 'addPressed'> &
  Colours<'addFg' | 'addedBg' | 'addedFg' | 'addDisabledFg'> &
  Sizes<'imageInset' | 'imageInnerRadius' | 'listThumb'> &
  Flags<'imageRound' | 'hideCategory' | 'metaLine' | 'hueFill' | 'center'> & {
    variant: string;
    imageMode: 'cover' | 'thumb';
    addKind: 'square' | 'bar';
    fill: (category: CategoryKey) => HueFill;
    soldOut: BadgeBlock;
    promo: BadgeBlock;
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

export type OrderBlocks = {
  button: Styles<
    'primary' | 'primaryText' | 'subtle' | 'subtleText' | 'danger' | 'dangerText' | 'small' | 'smallText' | 'pressed'
  > &
    Colours<'disabledBg' | 'disabledText'> &
    Sizes<'smallHitSlop'>;
  topBar: Styles<'bar' | 'title' | 'subtitle' | 'iconButton' | 'iconButtonPressed' | 'buttonLabel'> &
    Colours<'iconColor' | 'iconColorPressed'> &
    Sizes<'titleSize' | 'paddingV'> & {
      labelled: boolean;
      edge: Edge | null;
      avatar?: Labelled;
      initialsOf?: (name: unknown) => string;
      newSaleInNav?: boolean;
    };
  search: Styles<'box' | 'boxFocused' | 'clear' | 'input'> &
    Extras<{ hint: string; scan: { well: Style; icon: string; placeholder: string; enter: Labelled; fontSize: number } }>;
  tabs: Styles<'strip' | 'tab' | 'tabActive' | 'label' | 'labelActive'> &
    Flags<'showImage' | 'hueFill' | 'counts'> & {
      variant: string;
      height: [narrow: number, wide: number];
      inset: number;
      fill: (category: CategoryKey) => Colours<'bg' | 'fg'>;
    } & Extras<
      Styles<'index' | 'indexActive'> & {
        gradient: Gradient;
        softFill: (category: CategoryKey) => string;
        ornament: string;
        tileWidth: number;
        circle: Styles<'ring' | 'ringActive' | 'disc' | 'initial'> & { icon: string; fill: (place: number) => string };
        count: Styles<'box' | 'boxActive' | 'text' | 'textActive'>;
      }
    >;
  toolbar: Styles<'group' | 'button' | 'buttonActive' | 'label' | 'labelActive' | 'divider'> &
    Colours<'iconActive' | 'iconIdle'> &
    Flags<'alwaysLabels'>;
  /** What is no tone counts as neutral. */
  badge: (tone?: string) => BadgeBlock;
  tile: ProductTileStyle;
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
  keypad: Styles<'panel' | 'key' | 'keyPressed' | 'keyText' | 'keyTextPressed' | 'input' | 'title' | 'clear'> &
    Styles<'chip' | 'chipActive' | 'chipText' | 'chipTextActive' | 'change' | 'changeOk' | 'changeShort'> &
    Colours<'changeOkFg' | 'changeShortFg'> &
    Sizes<'gap' | 'inputFont' | 'changeFont'> &
    Flags<'hard'> &
    Extras<Styles<'inputFocused' | 'keys' | 'keyOuter'> & { keyFor: (label: string | number) => Style }>;
  pay: Styles<'button' | 'layout' | 'label' | 'amount' | 'footer' | 'disabled' | 'pressed'> &
    Colours<'icon' | 'disabledFg'> &
    Sizes<'iconSize'> &
    Flags<'showIcon' | 'hard'> &
    Extras<
      Styles<'iconDisc' | 'joinerStyle' | 'ornamentStyle'> &
        Record<'iconName' | 'text' | 'joiner' | 'ornament' | 'hint' | 'pressedFg', string> & {
          gradient: Gradient;
          edgeAbove: Edge;
          totalAbove: Styles<'row' | 'label' | 'amount'>;
          kbd: FilledKeyCap;
        }
    >;
  sheet: Styles<'panel' | 'panelPhone' | 'header' | 'body' | 'footer' | 'title' | 'close' | 'listItem'> &
    Colours<'closeFg' | 'overlay'> & { variant: string; hard: boolean } & Extras<
      Styles<'handle' | 'closeLabel'> & Record<'edge' | 'headerEdge', Edge>
    >;
  summary: Styles<'box' | 'title' | 'label' | 'value' | 'negative' | 'divider' | 'totalLabel' | 'totalValue'> &
    Flags<'totalStacked' | 'hard'> &
    Extras<Styles<'totalBlock' | 'doubleRule' | 'thanks'>>;
  nav: Styles<'bar' | 'rail' | 'item' | 'itemActive' | 'label' | 'labelActive'> &
    Colours<'icon' | 'iconActive'> & { variant: string; barHeight: number; hardActive: boolean } & Extras<
      Styles<'bubble' | 'bubbleActive' | 'indicator'> &
        Colours<'railText' | 'railMuted' | 'logoBg'> & {
          gradient: Gradient;
          edge: Edge;
          floating: Styles<'wrap' | 'fab' | 'fabSlot'> & Colours<'fabIcon'>;
        }
    >;
  cartBar: Styles<'box' | 'iconBox' | 'title' | 'sub' | 'total'> & { icon?: string; hard: boolean } & Extras<{
      gradient: Gradient;
      count: Labelled;
      go: Labelled & Colours<'icon'>;
    }>;
};

export type HomeBlocks = Styles<'section' | 'link'> & {
  hero: Styles<'box' | 'label' | 'value' | 'split' | 'splitValue' | 'splitLabel' | 'ring'> &
    Colours<'line' | 'dot'> & { gradient: Gradient; chip: Labelled };
  tile: Styles<'box' | 'icon' | 'title' | 'sub'>;
  big: HomeBlocks['tile'] & Colours<'iconColor'>;
  row: HomeBlocks['big'];
  tints: Colours<'bg' | 'fg'>[];
};

/** What the blocks of a recipe are drawn from. */
export type KitLook = KitFlags &
  Styles<'shadowCard' | 'shadowSm'> & { recipe: string; colors: KitColors; sel: PosTheme['selection'] | null };

/** A theme in a shop's colour, as ready-made styles for all that an order is taken with. */
export type OrderStyleKit = KitLook &
  OrderBlocks &
  Colours<'pageFill' | 'onGradient'> & {
    id: PosTheme['id'];
    theme: PosTheme;
    platform: string;
    web: boolean;
    hueOf: (category: CategoryKey) => string;
    hint?: (action: string) => string | null;
    readableOn?: (colour: string) => string;
    inkSet?: PosTheme['ink'];
    home?: HomeBlocks | null;
  } & Extras<{
    gradient: Gradient;
    edge: EdgeKind;
    ornament: string;
    toast: ToastSpec;
    kbd: Labelled & { onFill: FilledKeyCap };
    wash: (place: number) => string;
    cartPanel: Colours<'bg' | 'bgOverlay'> & { border: Style; receipt: boolean } & Extras<
        Record<'topEdge' | 'sideEdge', Edge> & { header: Styles<'shop' | 'line' | 'rule'> }
      >;
    sidebar: Styles<'panel' | 'title' | 'item' | 'itemHover' | 'itemActive' | 'bar' | 'icon'> &
      Styles<'name' | 'nameActive' | 'count' | 'countActive'> &
      Colours<'iconColor' | 'iconColorActive'> &
      Sizes<'width'>;
  }>;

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

/*
 * Describes the finished styles that order components read, grouped by the part of the screen they
 * draw. `OrderStyleKit` joins the drawn styles, the order blocks and some values for the whole
 * kit, and it can carry `HomeBlocks` under `home`. Everything here is a type, so nothing is
 * checked at run time; the compiler holds the builders and the components to the same shape.
 */
import type { PosTheme } from '@/pos/theme/PosTheme';
import type { Style } from './notation';
import type { CategoryKey, Colours, DrawnStyles, Edge, Extras, Flags, Gradient, Sizes, Styles, TileLook } from './types';

/**
 * Pairs a container with the text inside it, so that badges, counts and chips can all be drawn in
 * the same way.
 */
type Labelled = Styles<'box' | 'text'>;
/**
 * The key cap for filled surfaces needs a caption style as well; `pay.kbd` and `kbd.onFill` share
 * this shape.
 */
type FilledKeyCap = Labelled & Styles<'caption'>;

export type Tone = 'neutral' | 'primary' | 'dark' | 'success' | 'danger' | 'warning';
/**
 * `OrderBadge` skips a prefix that is null, undefined or empty, and a dot without a style, so a
 * tone without these details can leave them out.
 */
export type BadgeBlock = Labelled & { prefix?: string | null; prefixStyle?: Style; dot?: Style | null };
/**
 * The two badges are finished blocks and not tones, so a tile can draw them without calling
 * `badge`.
 */
export type ProductTileStyle = TileLook & { soldOut: BadgeBlock; promo: BadgeBlock };

/**
 * Builders take their return type from one key, as `baseSheet` does with `OrderBlocks['sheet']`. A
 * new required field in a block must therefore also get a value in its builder.
 */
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
      /**
       * The name is `unknown`, so an implementation has to cope with a missing name or a value
       * that is not a string.
       */
      initialsOf?: (name: unknown) => string;
      newSaleInNav?: boolean;
    };
  search: Styles<'box' | 'boxFocused' | 'clear' | 'input'> &
    Extras<{ hint: string; scan: { well: Style; icon: string; placeholder: string; enter: Labelled; fontSize: number } }>;
  tabs: Styles<'strip' | 'tab' | 'tabActive' | 'label' | 'labelActive'> &
    Flags<'showImage' | 'hueFill' | 'counts'> & {
      variant: string;
      /**
       * The narrow height comes first. Both entries are plain numbers, so the compiler does not
       * notice a swapped pair.
       */
      height: [narrow: number, wide: number];
      inset: number;
      fill: (category: CategoryKey) => Colours<'bg' | 'fg'>;
    } & Extras<
      Styles<'index' | 'indexActive'> & {
        gradient: Gradient;
        softFill: (category: CategoryKey) => string;
        ornament: string;
        tileWidth: number;
        /**
         * This `fill` takes a position, unlike the `fill` of the tabs themselves, which takes a
         * category.
         */
        circle: Styles<'ring' | 'ringActive' | 'disc' | 'initial'> & { icon: string; fill: (place: number) => string };
        count: Styles<'box' | 'boxActive' | 'text' | 'textActive'>;
      }
    >;
  toolbar: Styles<'group' | 'button' | 'buttonActive' | 'label' | 'labelActive' | 'divider'> &
    Colours<'iconActive' | 'iconIdle'> &
    Flags<'alwaysLabels'>;
  /** An unknown tone is treated as "neutral". */
  badge: (tone?: string) => BadgeBlock;
  tile: ProductTileStyle;
  keypad: Styles<'panel' | 'key' | 'keyPressed' | 'keyText' | 'keyTextPressed' | 'input' | 'title' | 'clear'> &
    Styles<'chip' | 'chipActive' | 'chipText' | 'chipTextActive' | 'change' | 'changeOk' | 'changeShort'> &
    Colours<'changeOkFg' | 'changeShortFg'> &
    Sizes<'gap' | 'inputFont' | 'changeFont'> &
    Flags<'hard'> &
    Extras<Styles<'inputFocused' | 'keys' | 'keyOuter'> & { keyFor: (label: string | number) => Style }>;
  /**
   * `joinerStyle` and `ornamentStyle` style the strings `joiner` and `ornament`, so set each
   * string together with its style.
   */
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
  /**
   * Members inside `Extras` can be null: `baseSheet` sets `handle` to null for every variant but
   * "rounded". Check them before use.
   */
  sheet: Styles<'panel' | 'panelPhone' | 'header' | 'body' | 'footer' | 'title' | 'close' | 'listItem'> &
    Colours<'closeFg' | 'overlay'> & { variant: string; hard: boolean } & Extras<
      Styles<'handle' | 'closeLabel'> & Record<'edge' | 'headerEdge', Edge>
    >;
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
  /**
   * Takes the four styles of the small tile and adds an icon colour. `row` has the same shape as
   * `big`, so a field added to `tile` is needed in all three.
   */
  big: HomeBlocks['tile'] & Colours<'iconColor'>;
  row: HomeBlocks['big'];
  /**
   * Tints have no keys and are picked by position, so an index past the end of the list gives
   * undefined.
   */
  tints: Colours<'bg' | 'fg'>[];
};

/** The styles in the component gallery. The pages of the till use only `DrawnStyles`. */
export type OrderStyleKit = DrawnStyles &
  OrderBlocks &
  Colours<'pageFill' | 'onGradient'> & {
    id: PosTheme['id'];
    platform: string;
    web: boolean;
    hueOf: (category: CategoryKey) => string;
    /**
     * Both the function and its result can be missing: check that `hint` exists before the call,
     * and check for null after it.
     */
    hint?: (action: string) => string | null;
    readableOn?: (colour: string) => string;
    inkSet?: PosTheme['ink'];
    home?: HomeBlocks | null;
  } & Extras<{
    gradient: Gradient;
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

/*
 * Styles the category tabs, the optional category sidebar, the tile toolbar and the badges of
 * family 5. Tabs and badges follow the theme's component settings, the toolbar follows the kit's
 * recipe, and the sidebar depends on a layout switch. Badges differ from the rest: they store a
 * function in the kit, which later steps call to get a finished style for a tone.
 */
import { alpha } from '@/lib/look/colour';
import { DESK_GREY, type Family5, FIELD_BOX, TABLE_GREY } from '@/pos/styles/order/family5/shared';
import {
  boldText,
  CENTER_TEXT,
  CENTRED,
  CLIP,
  caps,
  css,
  DIGITS,
  EMPTY_STYLE,
  entryOf,
  FULL,
  fill,
  ROW,
  ROW_CENTRED,
  restyle,
} from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { CLEAR, FIELD_LINE, WHITE } from '@/pos/styles/themeSets';
import { BADGE_BOX, type BadgeLook, badgesOf } from '../tones';

/**
 * Grey groove behind the 'sidebar' tabs and the desk toolbar; in both, the active entry stands out
 * as a white, shadowed piece, so the groove must stay darker than white.
 */
const TRACK = '#EFEFF1';

export function tabs(
  kit: OrderStyleKit,
  { t, themeColors, primary, onP, accent, wash, whiteBox, shadowSm, bold, medium }: Family5,
) {
  // In 'ring' the circle always has a line of 2.5, clear until active, so selecting a tab
  // recolours it without moving anything. The circle measures 54 + 2×3 + 2×2.5 = 65 and fits the
  // tab width of 76; keep that sum below 76 when enlarging the disc. Only 'filter' and 'sidebar'
  // switch counts on, and an active 'filter' count turns to `primary` with `onP` text.
  restyle(kit.tabs, t.components.categoryTabs, {
    common: { hueFill: false, labelActive: boldText(themeColors.text) },
    ring: {
      height: [92, 100],
      tab: css({ w: 76, alignItems: 'center', justifyContent: 'flex-start', mr: 6, pt: 2 }),
      tabActive: EMPTY_STYLE,
      label: medium(12, themeColors.textMuted, CENTER_TEXT, { mt: 6 }),
      inset: 0,
      tileWidth: 76,
      circle: {
        ring: css({ p: 3, radius: FULL, line: [2.5, CLEAR] }),
        ringActive: { borderColor: primary },
        disc: css(CENTRED, { square: 54, radius: FULL }, CLIP),
        fill: wash,
        initial: bold(19, accent),
        icon: accent,
      },
    },
    filter: {
      height: [36, 38],
      tab: css(ROW_CENTRED, whiteBox, { px: 10, mr: 6, radius: 6 }),
      tabActive: css({ borderColor: primary, bg: alpha(primary, 0.07) }),
      label: medium(12.5, themeColors.text),
      labelActive: boldText(accent),
      inset: 2,
      counts: true,
      count: {
        box: css(CENTRED, { ml: 6, minW: 20, h: 18, px: 5, radius: 4, bg: TABLE_GREY }),
        boxActive: fill(primary),
        text: bold(10.5, themeColors.textMuted, DIGITS),
        textActive: { color: onP },
      },
    },
    sidebar: {
      height: [40, 42],
      strip: css({ bg: TRACK, radius: 8, p: 3 }),
      tab: css(ROW_CENTRED, { px: 12, radius: 6 }),
      tabActive: css(fill(WHITE), shadowSm),
      label: medium(12.5, themeColors.textMuted),
      inset: 6,
      counts: true,
      count: {
        box: css({ ml: 6 }),
        boxActive: EMPTY_STYLE,
        text: medium(11.5, themeColors.faint, DIGITS),
        textActive: { color: accent },
      },
    },
  });
}

export function sidebar(kit: OrderStyleKit, { t, themeColors, primary, accent, bold, medium }: Family5) {
  // Without this layout switch `kit.sidebar` keeps whatever it held; it is not cleared.
  if (!t.layout.categorySidebar) return;
  // `width` repeats the panel's `w`, so change both together. In an item 34 high, the marker bar's
  // insets of 8 at top and bottom leave it 18 high.
  kit.sidebar = {
    width: 212,
    panel: css({ w: 212, bg: WHITE, lineRight: [1, themeColors.border], pt: 14, px: 8 }),
    title: bold(10.5, themeColors.faint, caps(0.8), { px: 10, mb: 8 }),
    item: css(ROW, { h: 34, px: 10, radius: 6, mb: 2 }),
    itemHover: fill(DESK_GREY),
    itemActive: fill(alpha(primary, 0.08)),
    bar: css({ position: 'absolute', left: 0, top: 8, bottom: 8, w: 3, radius: 2, bg: primary }),
    icon: css(CENTRED, { square: 22, radius: 5, bg: DESK_GREY }, CLIP),
    iconColor: themeColors.textMuted,
    iconColorActive: accent,
    name: medium(13, themeColors.text, { flex: 1, ml: 10 }),
    nameActive: boldText(themeColors.text),
    count: medium(11.5, themeColors.faint, DIGITS, { ml: 8 }),
    countActive: boldText(accent),
  };
}

export function toolbar(kit: OrderStyleKit, { themeColors, primary, accent, shadowSm, bold }: Family5) {
  // Base of all three groups. CLIP matters most for table, whose buttons have square corners and
  // touch the group's edge, so the group has to cut them to its radius of 6.
  const group = css({ flexDirection: 'row', mr: 8 }, CLIP);
  // Desk marks the active button with a white fill and therefore returns label and icon to the
  // theme text colour, where calm and table tint the fill with `primary` and keep the common
  // accent.
  restyle(kit.toolbar, kit.recipe, {
    common: { label: bold(11.5, themeColors.textMuted, { ml: 6 }), labelActive: { color: accent }, iconActive: accent },
    calm: {
      group: css(group, { bg: WHITE, radius: FULL, p: 4 }, shadowSm),
      button: css(ROW, { px: 12, minH: 34, radius: FULL }),
      buttonActive: fill(alpha(primary, 0.12)),
    },
    table: {
      group: css(group, FIELD_BOX, { radius: 6, p: 0 }),
      button: css(ROW, { px: 10, minH: 30, radius: 0 }),
      buttonActive: fill(alpha(primary, 0.1)),
      divider: css({ lineLeft: [1, FIELD_LINE] }),
    },
    desk: {
      group: css(group, { bg: TRACK, radius: 8, p: 2 }),
      button: css(ROW, { px: 10, minH: 28, radius: 6 }),
      buttonActive: css(fill(WHITE), shadowSm),
      labelActive: { color: themeColors.text },
      iconActive: themeColors.text,
    },
  });
}

export function badges(kit: OrderStyleKit, family: Family5) {
  const { t, themeColors, primary, accent, bold, medium } = family;
  const inkBox = css({ line: [1, themeColors.ink], bg: themeColors.ink });
  // Picks one function by the theme's badge setting; it takes a tone and its colour and returns
  // box, text and an optional dot.
  const badgeLook = entryOf<BadgeLook>(t.components.badge, {
    dot: (tone, colour) => {
      // Tones without an entry fall back to their own colour at 0.1 opacity. So 'neutral' gets
      // '#F1F1EC' with a faint dot, 'dark' a nearly solid background, and 'primary' a pale tint of
      // its text colour with a dot in full `primary`.
      const bg = entryOf(tone, { dark: 'rgba(31,35,40,0.84)', neutral: '#F1F1EC' }) ?? alpha(colour, 0.1);
      return {
        box: css(BADGE_BOX, { radius: FULL, px: 9, py: 3, bg }),
        text: bold(10.5, colour),
        dot: css({ square: 6, radius: 3, mr: 5, bg: entryOf(tone, { neutral: themeColors.faint, primary }) ?? colour }),
      };
    },
    // Dark badges use the solid ink box, since their text is white and would vanish on the pale
    // tint given to the other tones.
    flag: (tone, colour) => ({
      box: css(
        BADGE_BOX,
        { radius: 3, px: 6, py: 1.5 },
        tone === 'dark' ? inkBox : { line: [1, alpha(colour, 0.35)], bg: alpha(colour, 0.08) },
      ),
      text: bold(9.5, colour, caps(0.5)),
      dot: null,
    }),
    label: (tone, colour) => ({
      box: css(
        BADGE_BOX,
        { radius: 4, px: 6, py: 2 },
        tone === 'dark' ? inkBox : { line: [1, themeColors.border], bg: DESK_GREY },
      ),
      text: medium(11, colour),
      dot: null,
    }),
  });
  // With a badge setting outside this table the earlier `kit.badge` stays in place. The overrides
  // make primary badge text use `accent` and dark badge text white.
  if (badgeLook) kit.badge = badgesOf(family, { primary: accent, dark: WHITE }, badgeLook);
}

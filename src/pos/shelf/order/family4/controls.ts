/*
 * Restyles the buttons, search box, toolbar and badges of an existing kit. The first three follow
 * the kit's recipe and pass a table of looks to restyle. Badges follow their own theme setting and
 * work differently: their looks are functions of tone and colour, and the result of badgesOf
 * replaces the kit's badge block. The recipe still matters for badges, because it helps decide
 * their primary colour.
 */
import { alpha, darkenTo } from '@/lib/look/colour';
import { type Family4, GLASS_BORDER, whiteAlpha } from '@/pos/styles/order/family4/shared';
import { CLIP, caps, css, EMPTY_STYLE, entryOf, FULL, fill, ROW, ROW_CENTRED, restyle } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { CLEAR, WHITE } from '@/pos/styles/themeSets';
import { BADGE_BOX, type BadgeLook, badgesOf, DEEP_RED } from '../tones';

/**
 * Text styles that fit a primary fill sit in the common part. Paper buttons are not filled with
 * primary, so that look brings its own text in the rule colour.
 */
export function buttons(kit: OrderStyleKit, family: Family4) {
  const { themeColors, primary, onP, glass, rule, dashedPaper, solidPaper, softBorder, pastel, shadowSm, bold } = family;
  // Shape shared by the small and danger buttons of glass and by all bubble buttons, which add
  // their own fill and size.
  const pill = css(ROW_CENTRED, { radius: FULL });
  // The small buttons are lower than the large ones and rely on smallHitSlop for a bigger touch
  // area. Counted on both sides, glass reaches 36 + 4 + 4 = 44 and paper, with its own value, 32 +
  // 6 + 6 = 44. Keep this sum in mind when changing either number.
  restyle(kit.button, kit.recipe, {
    common: { smallHitSlop: 4, disabledText: WHITE, primaryText: bold(14, onP), subtleText: bold(13, themeColors.text) },
    glass: {
      primary: css(ROW_CENTRED, { bg: primary, radius: 14, minH: 48, px: 18, line: [1, whiteAlpha(0.45)] }, shadowSm),
      subtle: css(ROW_CENTRED, { bg: glass.strong, radius: 14, minH: 48, px: 18 }, GLASS_BORDER),
      danger: css(pill, { bg: 'rgba(254,226,226,0.85)', minH: 34, px: 14 }, GLASS_BORDER),
      dangerText: bold(11.5, DEEP_RED),
      small: css(pill, { bg: primary, h: 36, px: 16, minW: 72 }, shadowSm),
      smallText: bold(12, onP),
      pressed: css({ opacity: 0.88, scale: 0.98 }),
      disabledBg: '#DCD9E8',
    },
    paper: {
      primary: css(ROW_CENTRED, solidPaper, { minH: 44, px: 16 }),
      primaryText: bold(12, rule, caps(1.4)),
      subtle: css(ROW_CENTRED, dashedPaper, { minH: 44, px: 16 }),
      subtleText: bold(11, rule, caps(1.2)),
      danger: css(ROW_CENTRED, solidPaper, { minH: 32, px: 10, borderColor: DEEP_RED }),
      dangerText: bold(10, DEEP_RED, caps(1)),
      small: css(ROW_CENTRED, solidPaper, { h: 32, px: 12, minW: 64 }),
      smallText: bold(10, rule, caps(1.2)),
      smallHitSlop: 6,
      pressed: fill(themeColors.track),
      disabledBg: themeColors.track,
      disabledText: themeColors.faint,
    },
    bubble: {
      primary: css(pill, { bg: primary, minH: 48, px: 24, line: [2, whiteAlpha(0.7)] }, shadowSm),
      subtle: css(pill, { bg: pastel(0), minH: 48, px: 22 }, softBorder),
      danger: css(pill, { bg: '#FFE4EC', minH: 34, px: 14, line: [2, '#FBB6CE'] }),
      dangerText: bold(12, '#BE185D'),
      small: css(pill, { bg: primary, h: 40, px: 18, minW: 80 }, shadowSm),
      smallText: bold(12.5, onP),
      pressed: css({ scale: 0.95 }),
      disabledBg: '#F3D9E5',
    },
  });
}

/**
 * Focus is shown through the border alone. Glass sets a new line in primary, bubble only changes
 * the border colour, and paper turns its dashed line solid and thicker without naming a colour.
 */
export function search(kit: OrderStyleKit, { themeColors, primary, glass, dashedPaper, softBorder, pastel, shadowSm }: Family4) {
  restyle(kit.search, kit.recipe, {
    glass: {
      box: css(ROW, { h: 48, radius: FULL, bg: glass.strong }, GLASS_BORDER, shadowSm),
      boxFocused: css({ line: [1.5, primary] }),
      clear: css({ bg: alpha(primary, 0.1), radius: FULL }),
    },
    paper: {
      box: css(ROW, dashedPaper, { h: 44 }),
      boxFocused: { borderStyle: 'solid', borderWidth: 1.5 },
      clear: css({ bg: themeColors.track, radius: 0 }),
    },
    bubble: {
      box: css(ROW, { h: 50, radius: FULL, bg: WHITE }, softBorder, shadowSm),
      boxFocused: { borderColor: primary },
      clear: css({ bg: pastel(0), radius: FULL }),
    },
  });
}

export function toolbar(kit: OrderStyleKit, family: Family4) {
  const { themeColors, primary, onP, glass, paper, rule, softBorder, pastel, deep, shadowSm, bold } = family;
  // Clips the buttons to the outline of the group, so an active fill does not stick out past round
  // corners.
  const group = css({ flexDirection: 'row', mr: 8 }, CLIP);
  // Label and icon of the active button get one colour from here, so they cannot drift apart.
  // Paper, for example, passes rule as the fill and paper as the colour.
  const activeStyles = (bg: string, color: string) => ({ buttonActive: fill(bg), labelActive: { color }, iconActive: color });
  // Glass and bubble leave a padding of 3 around their round buttons. Paper has none, so its
  // divider lines run the full height up to the frame; the other looks take the empty divider from
  // the common part.
  restyle(kit.toolbar, kit.recipe, {
    common: { label: bold(11, themeColors.textMuted, { ml: 6 }), iconIdle: themeColors.textMuted, divider: EMPTY_STYLE },
    glass: {
      group: css(group, { bg: glass.fill, radius: FULL, p: 3 }, GLASS_BORDER, shadowSm),
      button: css(ROW, { px: 12, minH: 34, radius: FULL }),
      ...activeStyles(primary, onP),
    },
    paper: {
      group: css(group, { bg: paper, line: [1, rule], radius: 0, p: 0 }),
      button: css(ROW, { px: 12, minH: 34, radius: 0 }),
      ...activeStyles(rule, paper),
      label: bold(10, themeColors.textMuted, caps(1), { ml: 6 }),
      divider: css({ lineLeft: [1, rule] }),
    },
    bubble: {
      group: css(group, { bg: WHITE, radius: FULL, p: 3 }, softBorder),
      button: css(ROW, { px: 12, minH: 36, radius: FULL }),
      ...activeStyles(pastel(0), deep),
    },
  });
}

export function badges(kit: OrderStyleKit, family: Family4) {
  const { t, themeColors, primary, paper, rule, pastel, deep, ornament, bold } = family;
  const pill = css(BADGE_BOX, { radius: FULL, px: 10, py: 3 });
  // The entries are functions, so building the table computes no badge; the picked one is called
  // with a tone and its colour. In the glass look the fill is the badge's colour at an opacity of
  // 0.14, or 0.08 for the neutral tone, and the dark tone ignores that colour in both fill and
  // text.
  const badgeLook = entryOf<BadgeLook>(t.components.badge, {
    glass: (tone, colour) => ({
      box: css(pill, GLASS_BORDER, {
        bg: tone === 'dark' ? 'rgba(27,27,47,0.78)' : alpha(colour, tone === 'neutral' ? 0.08 : 0.14),
      }),
      text: bold(10.5, tone === 'dark' ? WHITE : colour),
      prefix: null,
    }),
    // Looks like a rubber stamp: slightly turned, with the outline and text in the badge's colour
    // on a CLEAR background. The dark tone is the reverse, filled with rule and lettered in paper.
    stamp: (tone, colour) => ({
      box: css(
        BADGE_BOX,
        { radius: 2, px: 6, py: 1, transform: [{ rotate: '-2deg' }] },
        tone === 'dark' ? { line: [1.5, rule], bg: rule } : { line: [1.5, colour], bg: CLEAR },
      ),
      text: bold(9.5, tone === 'dark' ? paper : colour, caps(1.2)),
      prefix: null,
    }),
    sparkle: (tone, colour) => {
      // Tones without an entry, such as neutral, fall back to pastel(0). The fill has to be known
      // first, because the text colour below is computed against it.
      const bg =
        entryOf(tone, { dark: themeColors.text, success: '#DCFCE7', danger: '#FFE4E6', warning: '#FEF3C7' }) ?? pastel(0);
      // darkenTo receives the fill, so the same badge colour can give a different text colour on
      // another tone. Dark badges skip this step and use white text with a pale prefix.
      return {
        box: css(pill, { bg }),
        text: bold(11, tone === 'dark' ? WHITE : darkenTo(colour, 4.5, bg)),
        prefix: ornament,
        prefixStyle: bold(10, tone === 'dark' ? '#FBCFE8' : primary, { mr: 4 }),
      };
    },
  });
  // The recipe is tested before the badge setting, so a paper kit with sparkle badges gets rule
  // and not deep. Any other pair without sparkle gets primary.
  const primaryColour = kit.recipe === 'paper' ? rule : t.components.badge === 'sparkle' ? deep : primary;
  // With a badge setting that has no entry here, the kit keeps its existing badges.
  if (badgeLook) kit.badge = badgesOf(family, { primary: primaryColour }, badgeLook);
}

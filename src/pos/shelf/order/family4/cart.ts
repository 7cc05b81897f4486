/*
 * Restyles the cart panel and the cart bar of a finished kit for the glass, paper and bubble
 * recipes. Both functions work on the kit they are given and return nothing. The panel is replaced
 * as a whole object, while the bar is handed to restyle together with a table of looks. The panel
 * reads its background from the kit's section styles, so those must have their final value before
 * it runs.
 */
import { alpha } from '@/lib/look/colour';
import { payColours } from '@/pos/styles/order/base/look';
import { type Family4, whiteAlpha } from '@/pos/styles/order/family4/shared';
import { CENTER_TEXT, CLIP, caps, css, DIGITS, entryOf, FULL, restyle } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { GLASS_EDGE, tinted, WHITE } from '@/pos/styles/themeSets';

export function cartPanel(kit: OrderStyleKit, { themeColors, primary, page, paper, rule, edgeOf, bold, regular }: Family4) {
  const bg = kit.section.panelBg;
  // Holds every field in its plain form. Each look spreads it first, because the result replaces
  // kit.cartPanel completely and nothing of the old object is kept.
  const panel = {
    bg,
    bgOverlay: bg,
    border: { borderLeftWidth: 0 },
    topEdge: null,
    sideEdge: null,
    receipt: false,
    header: null,
  };
  const recipeStyles = entryOf<OrderStyleKit['cartPanel']>(kit.recipe, {
    glass: { ...panel, bgOverlay: tinted(primary, 0.05), border: { borderLeftWidth: 1, borderColor: GLASS_EDGE } },
    paper: {
      ...panel,
      topEdge: edgeOf(paper, 8, { side: 'top', bg: page }),
      receipt: true,
      header: {
        shop: bold(16, rule, caps(2.4), CENTER_TEXT),
        line: regular(10.5, themeColors.textMuted, caps(1), CENTER_TEXT, DIGITS, { mt: 2 }),
        rule: css({ h: 4, lineTop: [1], lineBottom: [1], borderColor: rule, mt: 10, mb: 2, alignSelf: 'stretch' }),
      },
    },
    bubble: { ...panel, sideEdge: edgeOf(WHITE, 10, { side: 'left' }) },
  });
  // A recipe other than the three finds no entry, and the kit then keeps the panel it came with.
  if (recipeStyles) kit.cartPanel = recipeStyles;
}

export function cartBar(kit: OrderStyleKit, family: Family4) {
  const { primary, onP, gradient, onGradient, shadowCard, bold, regular } = family;
  const pay = payColours(family);
  // Derives all the text from one colour, with the second line in the same colour at a lower
  // opacity, such as 0.78 for glass. A look that wants a different title, as paper does, must
  // write it after the spread or it is overwritten.
  const textStyles = (fg: string, subOpacity: number) => ({
    title: bold(14, fg),
    sub: regular(11, alpha(fg, subOpacity)),
    total: bold(18, fg, DIGITS),
    icon: fg,
  });
  // Glass takes its text colour from onGradient, since the gradient covers the primary fill of the
  // box.
  restyle(kit.cartBar, kit.recipe, {
    glass: {
      box: css({ bg: primary, radius: 20, px: 16, py: 12 }, CLIP, shadowCard),
      iconBox: css({ square: 40, radius: FULL, bg: whiteAlpha(0.25) }),
      ...textStyles(onGradient, 0.78),
      gradient,
    },
    paper: {
      box: css({ bg: pay.fill, radius: 0, px: 16, py: 12 }),
      iconBox: css({ square: 36, radius: 0, line: [1, pay.fg] }),
      ...textStyles(pay.fg, 0.7),
      title: bold(12.5, pay.fg, caps(1.2)),
    },
    bubble: {
      box: css({ bg: primary, radius: FULL, px: 20, py: 12, line: [3, whiteAlpha(0.8)] }, shadowCard),
      iconBox: css({ square: 40, radius: FULL, bg: whiteAlpha(0.3) }),
      ...textStyles(onP, 0.8),
    },
  });
}

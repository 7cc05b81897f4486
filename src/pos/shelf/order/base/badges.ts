/*
 * Builds the badges of the order screen for the base look. The theme names a badge style, which
 * selects a function from tone and colour to a box and a text style. `badgesOf` receives that
 * function together with the theme's tone colours. An unknown style name falls back to the plain
 * box with coloured text.
 */
import { darkenTo, readableOn } from '@/lib/look/colour';
import { type Base, withAlpha } from '@/pos/styles/order/base/look';
import { caps, css, entryOf, FULL } from '@/pos/styles/order/notation';
import { BLACK, CLEAR, FIELD_LINE, NEO_YELLOW, WHITE } from '@/pos/styles/themeSets';
import { BADGE_BOX, type BadgeLook, badgesOf } from '../tones';

export function baseBadge(base: Base) {
  const { t, themeColors, colors, primary, onP, mono, bold } = base;
  const plainBox = css(BADGE_BOX, { justifyContent: 'center', px: 7, py: 2 });
  // Ignores the tone's colour: only `dark` and `danger` differ from black text on white.
  const monoOutline: BadgeLook = (tone) => ({
    box: css(plainBox, { line: [1, BLACK], radius: 0, px: 6, bg: tone === 'dark' ? BLACK : WHITE }),
    text: bold(9, entryOf(tone, { dark: WHITE, danger: colors.danger }) ?? BLACK, caps(1)),
  });
  const outline: BadgeLook = (tone, colour) => ({
    box: css(plainBox, {
      line: [1, tone === 'neutral' ? FIELD_LINE : withAlpha(colour, 0.55)],
      radius: t.radius.chip,
      bg: tone === 'dark' ? themeColors.ink : CLEAR,
    }),
    text: bold(10, tone === 'dark' ? WHITE : colour),
  });
  const badgeLook = entryOf<BadgeLook>(t.components.badge, {
    outline: mono ? monoOutline : outline,
    // A dark badge has its own nearly opaque fill with white text, and a neutral one gets a weaker
    // tint (0.1) than the coloured tones (0.14).
    pill: (tone, colour) => {
      const bg = tone === 'dark' ? 'rgba(17,24,39,0.84)' : withAlpha(colour, tone === 'neutral' ? 0.1 : 0.14);
      return { box: css(plainBox, { radius: FULL, px: 10, py: 4, bg }), text: bold(10, tone === 'dark' ? WHITE : colour) };
    },
    tint: (tone, colour) => {
      const bg = tone === 'dark' ? 'rgba(14,17,22,0.82)' : withAlpha(tone === 'neutral' ? '#8A93A3' : colour, 0.18);
      return { box: css(plainBox, { radius: FULL, px: 8, bg }), text: bold(10, colour) };
    },
    // Tones without an entry use the fallbacks: `warning` is black on yellow, and `success` has
    // its own green fill but still black text.
    brutal: (tone) => {
      const bg = entryOf(tone, { primary, dark: BLACK, danger: '#FF6B6B', success: '#7EE2A8' }) ?? NEO_YELLOW;
      return {
        box: css(plainBox, { radius: FULL, line: [1.5, BLACK], px: 8, bg }),
        text: bold(9, entryOf(tone, { primary: onP, dark: WHITE }) ?? BLACK, caps(0.6)),
      };
    },
    // `primary` uses the main colour of the theme here, because the colour passed for that tone is
    // the accent. The text colour is derived from the final fill, so it follows any change of
    // `bg`.
    solid: (tone, colour) => {
      const bg = entryOf(tone, { neutral: WHITE, dark: BLACK }) ?? darkenTo(tone === 'primary' ? primary : colour, 7);
      return { box: css(plainBox, { radius: 4, line: [2, BLACK], px: 8, py: 3, bg }), text: bold(11, readableOn(bg), caps(0.6)) };
    },
    // The record is indexed without a fallback, so a new tone needs an entry here.
    swatch: (tone) => {
      const bg = {
        neutral: themeColors.track,
        primary,
        dark: themeColors.ink,
        success: '#16A34A',
        danger: '#DC2626',
        warning: '#FACC15',
      }[tone];
      return {
        box: css(plainBox, { radius: 6, px: 9, py: 4, bg }),
        text: bold(11, tone === 'neutral' ? themeColors.text : readableOn(bg)),
      };
    },
  });
  // `warning` is added only for dark themes; spreading a falsy value adds no key.
  const tones = { primary: colors.accent, success: colors.success, danger: colors.danger, ...(t.dark && { warning: '#FBBF24' }) };
  return badgesOf(base, tones, badgeLook ?? ((_, colour) => ({ box: plainBox, text: bold(10, colour) })));
}

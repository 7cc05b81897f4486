/*
 * Holds what badge styles share: the list of tones, a box, and `badgesOf`, which turns a look into
 * a lookup by tone. The look runs while the lookup is built, not when a badge is drawn.
 */
import { entryOf, ROW, type Style } from '@/pos/styles/order/notation';
import type { BadgeBlock, OrderStyleKit, Tone } from '@/pos/styles/order/OrderStyleKit';
import { AMBER, GREEN, RED } from '@/pos/styles/order/tones';
import type { OrderKitContext } from '@/pos/styles/order/types';

export const DEEP_RED = '#B91C1C';

export const TONES: Tone[] = ['neutral', 'primary', 'dark', 'success', 'danger', 'warning'];

export const BADGE_BOX: Style = { ...ROW, alignSelf: 'flex-start' };

export type BadgeLook = (tone: Tone, colour: string) => BadgeBlock;

/** Builds the badge styles of all tones once. `toneColours` overrides the default colours of the tones. */
export function badgesOf(
  { themeColors }: OrderKitContext,
  toneColours: Partial<Record<Tone, string>>,
  look: BadgeLook,
): OrderStyleKit['badge'] {
  // `neutral` and `primary` start with the same muted colour, so they differ only through
  // `toneColours` or the look itself.
  const colours = {
    neutral: themeColors.textMuted,
    primary: themeColors.textMuted,
    dark: themeColors.text,
    success: GREEN,
    danger: RED,
    warning: AMBER,
    ...toneColours,
  };
  const blocks = Object.fromEntries(TONES.map((tone) => [tone, look(tone, colours[tone])]));
  // An unknown tone gets the neutral block, the same object each time.
  return (tone) => entryOf(tone, blocks) ?? blocks.neutral;
}

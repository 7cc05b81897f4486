import { entryOf, ROW, type Style } from './notation';
import type { BadgeBlock, OrderKitContext, OrderStyleKit, Tone } from './types';

export const TONES: Tone[] = ['neutral', 'primary', 'dark', 'success', 'danger', 'warning'];

export const GREEN = '#15803D';
export const RED = '#DC2626';
export const DEEP_RED = '#B91C1C';
export const AMBER = '#B45309';
/** Of an add button that has just been pressed. */
export const ADDED_GREEN = '#16A34A';

export const BADGE_BOX: Style = { ...ROW, alignSelf: 'flex-start' };

/** Draws one tone, given its colour. */
export type BadgeLook = (tone: Tone, colour: string) => BadgeBlock;

/** Builds a badge of each tone once. `own` are the tone colours of a look, where it has its own. */
export function badgesOf({ c }: OrderKitContext, own: Partial<Record<Tone, string>>, look: BadgeLook): OrderStyleKit['badge'] {
  const colours = {
    neutral: c.textMuted,
    primary: c.textMuted,
    dark: c.text,
    success: GREEN,
    danger: RED,
    warning: AMBER,
    ...own,
  };
  const blocks = Object.fromEntries(TONES.map((tone) => [tone, look(tone, colours[tone])]));
  return (tone) => entryOf(tone, blocks) ?? blocks.neutral;
}

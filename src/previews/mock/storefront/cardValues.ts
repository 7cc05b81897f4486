/*
 * Adds the values that the card variants share, such as tint, ink and sample price, to the props
 * of a card.
 */
import { inkOnPrimary } from '../../theme/colours';
import type { MockProps } from '../../theme/records';
import { samplePrice } from '../palettes';
import { photoTint } from '../tones';

export type CardPlace = { index: number; layout?: 'tile' | 'feature' | 'row'; aspect?: number };

/**
 * `index` counts from zero, so the second card is the first odd one.
 */
export const cardValues = (card: MockProps & CardPlace) => ({
  ...card,
  /** Some variants show a badge only on the first card. */
  first: card.index === 0,
  odd: card.index % 2 === 1,
  tint: photoTint(card.m, card.main, card.index),
  ink: inkOnPrimary(card.main),
  price: samplePrice(card.ctx.currency),
});

export type CardProps = ReturnType<typeof cardValues>;

/*
 * Picks the card design named by the theme and renders it with the values that cardValues derives
 * from the props.
 */
import type { MockProps } from '../../theme/records';
import { kindOf } from '../kinds';
import { ORNAMENTED_CARDS } from './cards/ornamentedCards';
import { PAGE_CARDS } from './cards/pageCards';
import { PANEL_CARDS } from './cards/panelCards';
import { DefaultCard, PLAIN_CARDS } from './cards/plainCards';
import { SCHOOL_CARDS } from './cards/schoolCards';
import { SHAPED_CARDS } from './cards/shapedCards';
import { STYLED_CARDS } from './cards/styledCards';
import { type CardPlace, cardValues } from './cardValues';

/**
 * If two sets share a key, the later spread wins. A name found in none of them falls back to
 * DefaultCard.
 */
export const CARDS = {
  ...PLAIN_CARDS,
  ...STYLED_CARDS,
  ...PAGE_CARDS,
  ...PANEL_CARDS,
  ...SHAPED_CARDS,
  ...ORNAMENTED_CARDS,
  ...SCHOOL_CARDS,
};

export function SfCard(props: MockProps & CardPlace) {
  const Card = kindOf(CARDS, props.m.components.card, DefaultCard);
  return <Card {...cardValues(props)} />;
}

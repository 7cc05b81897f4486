/*
 * Picks the storefront header named by the theme from four merged sets, where a later set wins on
 * a shared key. Names without an entry get DefaultHeader.
 */
import type { MockProps } from '../../theme/records';
import { Row, Spot } from '../elements';
import { kindOf } from '../kinds';
import { MockGlyph } from '../MockGlyph';
import { APP_HEADERS } from './headers/appHeaders';
import { Name } from './headers/headerParts';
import { ORNAMENTED_HEADERS } from './headers/ornamentedHeaders';
import { PLAIN_HEADERS } from './headers/plainHeaders';
import { SEASONAL_HEADERS } from './headers/seasonalHeaders';

export const HEADERS = { ...PLAIN_HEADERS, ...APP_HEADERS, ...ORNAMENTED_HEADERS, ...SEASONAL_HEADERS };

/**
 * Takes its colours from main and the theme's text colour, so it needs no optional theme fields
 * such as band or ornament.
 */
const DefaultHeader = ({ m, main, ctx }: MockProps) => (
  <Row gap={4}>
    <Spot size={11} fill={main} />
    <Name m={m} ctx={ctx} size={9} />
    <MockGlyph name="shopping-cart" size={9} color={m.text} />
  </Row>
);

export function SfHeader(props: MockProps) {
  const Header = kindOf(HEADERS, props.m.components.header, DefaultHeader);
  return <Header {...props} />;
}

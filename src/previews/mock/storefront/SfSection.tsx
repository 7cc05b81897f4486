/*
 * Picks the section title named by the theme; none hides it, and an unknown name gets
 * DefaultTitle, the plain Title at size 8.
 */
import type { MockProps } from '../../theme/records';
import { type Kinds, kindOf, Nothing } from '../kinds';
import { ORNAMENTED_TITLES } from './sections/ornamentedTitles';
import { PLAIN_TITLES } from './sections/plainTitles';
import { SCHOOL_TITLES } from './sections/schoolTitles';
import { Title } from './sections/titleParts';

export const SECTION_TITLES: Kinds = { none: Nothing, ...PLAIN_TITLES, ...ORNAMENTED_TITLES, ...SCHOOL_TITLES };

const DefaultTitle = ({ m, ctx }: MockProps) => <Title m={m} ctx={ctx} size={8} />;

export function SfSection(props: MockProps) {
  const Section = kindOf(SECTION_TITLES, props.m.components.section, DefaultTitle);
  return <Section {...props} />;
}

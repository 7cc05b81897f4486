/*
 * Arranges product cards in the layout named by the theme, with Pair as the fallback. The layouts
 * decide which card indexes appear and where, and Cards turns each list of indexes into a row of
 * SfCard elements. Optional layout and aspect values travel through the same props down to the
 * card.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { mixOver, readableOn, shiftHue } from '../../theme/colours';
import type { MockProps } from '../../theme/records';
import { Line } from '../boxes';
import { Column, edgeToEdge, Label } from '../elements';
import { type Kinds, kindOf } from '../kinds';
import { styles } from '../styles';
import { BLACK, WHITE } from '../tones';
import type { CardPlace } from './cardValues';
import { SfCard } from './SfCard';

/** A row of cards with equal widths. A single card needs a row too, because in a column it would grow in height. */
const Cards = ({ indexes, ...card }: MockProps & Omit<CardPlace, 'index'> & { indexes: number[] }) => (
  <View style={[styles.row, { gap: card.m.gap }]}>
    {indexes.map((index) => (
      <SfCard key={index} {...card} index={index} />
    ))}
  </View>
);

/**
 * Indexes and layout come after the spread, so they override values of the same name in props.
 * Each index gets a Cards row of its own.
 */
const oneBelowAnother = (props: MockProps, count: number) =>
  Array.from({ length: count }, (_, index) => <Cards key={index} {...props} indexes={[index]} layout="row" />);

const Pair = (props: MockProps) => <Cards {...props} indexes={[0, 1]} />;

const Featured = (props: MockProps) => (
  <>
    <Cards {...props} indexes={[0]} layout="feature" />
    <Cards {...props} indexes={[1, 2]} />
  </>
);

/**
 * The heading colour is derived from the fill, so a band can change colour without a second
 * setting. An undefined heading leaves no empty label behind.
 */
const Band = ({ m, fill, heading, children }: Pick<MockProps, 'm'> & { fill: string; heading?: string; children: ReactNode }) => (
  <Column gap={5} fill={fill} style={{ padding: m.gap, paddingTop: m.gap + 1 }}>
    {heading !== undefined && (
      <Label font={m.headingFont} size={11.5} lineHeight={14} color={readableOn(fill)}>
        {heading}
      </Label>
    )}
    {children}
  </Column>
);

export const GRIDS: Kinds = {
  feature: Featured,
  cover: Featured,
  // The negative margin moves the list up by one gap. The rows have no gap between them here,
  // unlike in zigzag.
  list: (props) => <View style={{ marginTop: -props.m.gap }}>{oneBelowAnother(props, 3)}</View>,
  rows: (props) => <View style={{ marginTop: -props.m.gap }}>{oneBelowAnother(props, 4)}</View>,
  zigzag: (props) => <Column gap={props.m.gap + 3}>{oneBelowAnother(props, 3)}</Column>,
  single: (props) => <Cards {...props} indexes={[0]} />,

  // The right column starts 16 lower, and the aspects differ, so the card edges do not line up.
  // Cards 0 and 1 stand at the top and 3 and 2 below them, which means that the index order runs
  // clockwise.
  masonry: (props) => (
    <View style={[styles.row, { gap: props.m.gap }]}>
      <Column gap={props.m.gap} style={styles.flex}>
        <Cards {...props} indexes={[0]} aspect={0.75} />
        <Cards {...props} indexes={[3]} aspect={1} />
      </Column>
      <Column gap={props.m.gap} style={[styles.flex, { paddingTop: 16 }]}>
        <Cards {...props} indexes={[1]} aspect={1} />
        <Cards {...props} indexes={[2]} aspect={0.8} />
      </Column>
    </View>
  ),

  // Uses cards 0 to 3, two per band. The last band holds just a line and gets no heading.
  bands: (props) => {
    const { m, main, ctx } = props;
    return (
      <View style={[edgeToEdge(m.gap), { marginTop: -m.gap }]}>
        <Band m={m} fill={mixOver(shiftHue(main, 120), BLACK, 0.6)} heading={ctx.labels.section}>
          <Cards {...props} indexes={[0, 1]} />
        </Band>
        <Band m={m} fill="#FFF1C9" heading={ctx.labels.kicker}>
          <Cards {...props} indexes={[2, 3]} />
        </Band>
        <Band m={m} fill="#111111">
          <Line color={WHITE} width="40%" height={4} />
        </Band>
      </View>
    );
  },
};

export function SfGrid(props: MockProps) {
  const Grid = kindOf(GRIDS, props.m.components.grid, Pair);
  return <Grid {...props} />;
}

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MockProps } from '../../../theme/records';
import { edgeToEdge, Label, type Lettering, Row, Spot, type StackProps } from '../../elements';
import { MockGlyph, type MockGlyphName } from '../../MockGlyph';
import { styles } from '../../styles';

/** Extends a header to the top and the sides of the frame, while its content stays in line with the page. */
export const topBand = (gap: number, below = 0, above = gap) => ({
  ...edgeToEdge(gap),
  marginTop: -gap,
  paddingHorizontal: gap,
  paddingTop: above,
  paddingBottom: below,
});

export const Name = ({ m, ctx, color = m.text, ...lettering }: Pick<MockProps, 'm' | 'ctx'> & Lettering) => (
  <Label font={m.headingFont} color={color} wide {...lettering}>
    {ctx.shopName}
  </Label>
);

/** Both ends have the same width, so that the shop's name between them is in the middle of the header. */
export const BetweenEnds = ({ left, right, children }: Record<'left' | 'right' | 'children', ReactNode>) => (
  <Row>
    <View style={ownStyles.headerSide}>{left}</View>
    {children}
    <View style={[ownStyles.headerSide, styles.end]}>{right}</View>
  </Row>
);

type RoundIconProps = StackProps & { name: MockGlyphName; size: number; color: string; radius?: number };

export const RoundIcon = ({ name, size, color, children, ...disc }: RoundIconProps) => (
  <Spot size={14} {...disc}>
    <MockGlyph name={name} size={size} color={color} />
    {children}
  </Spot>
);

export const DoubleRule = ({ color, gap }: { color: string; gap: number }) => (
  <View style={[ownStyles.doubleRule, edgeToEdge(gap), { borderColor: color }]} />
);

const ownStyles = StyleSheet.create({
  headerSide: { width: 14 },
  doubleRule: { height: 3, borderTopWidth: 1, borderBottomWidth: 0.5 },
});

/*
 * Holds the pieces that the pay bars and the pay sheets are built from. `PayButton` is the frame,
 * `PayPair` fills it with a label and an amount, and both of these texts are a `PayText`.
 * `TotalRow` stands on its own above a button.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { PosMockProps } from '../../theme/records';
import type { BoxProps } from '../boxes';
import { Label, Row } from '../elements';
import { styles } from '../styles';
import { totalOf } from './parts';

/**
 * `style` comes last, so a caller can replace the height, the radius or the main colour. Whoever
 * changes the fill must also pass a fitting text colour to the content.
 */
export const PayButton = ({ m, main, style, children }: PosMockProps & BoxProps) => (
  <Row style={[ownStyles.payButton, { height: m.payHeight, borderRadius: m.radius.button, backgroundColor: main }, style]}>
    {children}
  </Row>
);

/**
 * `size` is multiplied by the theme's font scale, so pass it unscaled: 7 at a scale of 1.1 becomes
 * 7.7.
 */
export const PayText = ({ m, color, size = 7, children }: PosMockProps & { color: string; size?: number; children: string }) => (
  <Label font={m.headingFont} size={size * m.fontScale} color={color}>
    {children}
  </Label>
);

/**
 * Without `amountSize`, the amount gets `undefined` as its size, and `PayText` then uses its
 * default of 7.
 */
type PairProps = PosMockProps & { color: string; upper?: boolean; before?: ReactNode; gap?: number; amountSize?: number };

/** The label and the amount, at the two ends of a pay button. */
export const PayPair = ({ upper, before, gap = 2, amountSize, ...text }: PairProps) => (
  <>
    <Row gap={gap}>
      {before}
      <PayText {...text}>{upper ? text.ctx.labels.pay.toUpperCase() : text.ctx.labels.pay}</PayText>
    </Row>
    <PayText {...text} size={amountSize}>
      {totalOf(text.ctx)}
    </PayText>
  </>
);

export const TotalRow = ({ m, ctx, size }: PosMockProps & { size: number }) => (
  <Row style={styles.between}>
    <Label font={m.bodyFont} size={5.5} color={m.textMuted}>
      {ctx.labels.total}
    </Label>
    <Label font={m.headingFont} size={size} color={m.text}>
      {totalOf(ctx)}
    </Label>
  </Row>
);

const ownStyles = StyleSheet.create({ payButton: { justifyContent: 'space-between', paddingHorizontal: 6 } });

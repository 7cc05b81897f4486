import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { tintOverWhite } from '../../theme/colours';
import type { MockContext, MockFont, PosMockSpec, PosPieceProps } from '../../theme/records';
import type { BoxProps } from '../boxes';
import { MockText } from '../MockText';
import { samplePrice, sampleTotal } from '../palettes';
import { styles } from '../styles';

/** What the pieces of a till's miniature have in common. */

export const pageOf = ({ m, main }: PosPieceProps) => m.pageBg ?? tintOverWhite(main, 0.05);

// Without "Rp": there is no room for it.
export const priceOf = ({ currency }: MockContext) => samplePrice(currency).replace('Rp', '');
export const totalOf = ({ currency }: MockContext) => sampleTotal(currency).replace('Rp', '');

/** What the running till fills its cart button, counts and order bar with, where that is not the text colour. */
export type Ink = { fill: string; on: string };
export const INKS = {
  midnight: { fill: '#2B3342', on: '#FFFFFF' },
  neo: { fill: '#FFD84D', on: '#000000' },
  kawaii: { fill: '#FBC3DA', on: '#5B3A4E' },
};
export const inkOf = (m: PosMockSpec): Ink => ({ fill: m.text, on: '#FFFFFF' });

export const KAWAII_SHADOW = { boxShadow: '0px 2px 5px rgba(224, 85, 154, 0.18)' };

/** A card, a button or a field of the theme: its fill, outline and shadow. */
export const surfaceOf = (m: PosMockSpec): ViewStyle => ({
  backgroundColor: m.surface,
  borderWidth: m.borderWidth,
  borderColor: m.border,
  ...(m.softShadow && { boxShadow: '0px 2px 5px rgba(16, 24, 40, 0.08)' }),
  ...(m.hardShadow > 0 && { boxShadow: `${m.hardShadow}px ${m.hardShadow}px 0px #000000` }),
});

type LabelProps = { font: MockFont; size: number; color: string; style?: StyleProp<TextStyle>; children: ReactNode };

export const Label = ({ font, size, color, style, children }: LabelProps) => (
  <MockText style={[font, { fontSize: size, color }, style]}>{children}</MockText>
);

export const Row = ({ gap, style, children }: BoxProps & { gap?: number }) => (
  <View style={[styles.row, styles.center, { gap }, style]}>{children}</View>
);

import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { styles } from './styles';

type Props = { style?: StyleProp<TextStyle>; lines?: number; children?: ReactNode };

/** A text in a preview. It ignores the text size of the phone, because a preview must keep its proportions. */
export const MockText = ({ style, lines = 1, children }: Props) => (
  <Text numberOfLines={lines} allowFontScaling={false} style={[styles.mockText, style]}>
    {children}
  </Text>
);

import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { styles } from './styles';

type Props = { style?: StyleProp<TextStyle>; lines?: number; children?: ReactNode };

/** A label of a miniature. It ignores the phone's text size: a picture keeps its proportions. */
export const MockText = ({ style, lines = 1, children }: Props) => (
  <Text numberOfLines={lines} allowFontScaling={false} style={[styles.mockText, style]}>
    {children}
  </Text>
);

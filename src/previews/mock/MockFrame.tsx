import { View } from 'react-native';
import type { BoxProps } from './boxes';
import { styles } from './styles';

/** The edge of a miniature. What it holds is a picture: neither read aloud nor touched. */
export const MockFrame = ({ page, style, children }: BoxProps & { page: string }) => (
  <View aria-hidden style={[styles.frame, { backgroundColor: page }, style]}>
    {children}
  </View>
);

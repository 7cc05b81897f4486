import { View } from 'react-native';
import type { BoxProps } from './boxes';
import { styles } from './styles';

/** The frame of a preview. A preview is only a picture, so screen readers skip it. */
export const MockFrame = ({ page, style, children }: BoxProps & { page: string }) => (
  <View aria-hidden style={[styles.frame, { backgroundColor: page }, style]}>
    {children}
  </View>
);

import type { TextProps } from 'react-native';
import { useFontFamilies } from '@/core/theme/fontThemeStore';
import { useUi } from '@/kit/KitProvider';
import { Text } from '@/kit/Text';

/** What is read sign by sign, all of them equally wide: keys, codes, what a server answered. */
export function Code({ style, ...rest }: TextProps) {
  const { mono } = useFontFamilies();
  return <Text style={[{ color: useUi().color.text, fontFamily: mono, fontSize: 12 }, style]} {...rest} />;
}

import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { useColorScheme } from '@/core/theme/colorModeStore';

const FULL_HEIGHT = 196 / 877;

type Props = { style?: StyleProp<ImageStyle> };

export const KorvantaIconLogo = ({ size = 32, style }: Props & { size?: number }) => (
  <Logo source={require('../../../assets/images/korvanta-icon.png')} width={size} height={size} style={style} />
);

export const KorvantaFullLogo = ({ width = 148, style }: Props & { width?: number }) => (
  <Logo source={require('../../../assets/images/korvanta-full.png')} width={width} height={width * FULL_HEIGHT} style={style} />
);

/** The logo has its own colours in the light scheme, and a single colour in the dark scheme. */
function Logo({ source, width, height, style }: Props & { source: ImageSourcePropType; width: number; height: number }) {
  const dark = useColorScheme() === 'dark';
  const { tintColor = dark ? '#E7E4FF' : undefined, ...box } = StyleSheet.flatten([{ width, height }, style]) as ImageStyle;
  return <Image source={source} resizeMode="contain" tintColor={tintColor} style={box} />;
}

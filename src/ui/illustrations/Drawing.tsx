/*
 * Draws one illustration on a canvas of 160 by 120 units, the same 4:3 shape that `Illustration`
 * reserves. SVG paints in source order, so the subject from `drawings` lies over the backdrop and
 * the ground shadow, and the ornaments lie over the subject. The colours are the palette of the
 * current colour scheme plus the theme's accent.
 */
import Svg, { Circle, Ellipse, Path } from 'react-native-svg';
import { useColorScheme } from '@/core/theme/colorModeStore';
import { useTheme } from '@/core/theme/themeColors';
import { drawings } from './drawings';
import type { IllustrationName } from './illustrationForIcon';
import { Spark } from './Spark';

const PALETTES = {
  light: {
    blob: '#ecebff',
    card: '#ffffff',
    line: '#d9d7ff',
    ink: '#26246f',
    soft: '#c7c5ff',
    warm: '#f6b14b',
    warmSoft: '#ffe9c4',
    green: '#22b07d',
    shadow: 'rgba(38,36,111,0.10)',
  },
  dark: {
    blob: '#1d1f3d',
    card: '#23264a',
    line: '#3a3e72',
    ink: '#c9ccff',
    soft: '#33367a',
    warm: '#f6b14b',
    warmSoft: 'rgba(246,177,75,0.25)',
    green: '#3ddc97',
    shadow: 'rgba(0,0,0,0.35)',
  },
};

const BLOB =
  'M30 27C44 9 66 15 88 9c26-7 52 4 60 26 7 19 1 40-12 54-13 13-32 12-52 14-22 2-46 7-61-8C9 81 8 61 13 48c3-9 11-13 17-21Z';

/**
 * `blob` replaces only the fill of the backdrop. A subject that uses `blob` itself, such as the
 * lens of `Search`, still gets the palette's colour.
 */
export default function Drawing({ name, blob }: { name: IllustrationName; blob?: string }) {
  const { accent } = useTheme();
  const colors = { ...PALETTES[useColorScheme()], accent };
  const Subject = drawings[name];
  return (
    <Svg width="100%" height="100%" viewBox="0 0 160 120">
      <Path d={BLOB} fill={blob ?? colors.blob} />
      <Ellipse cx={80} cy={110} rx={44} ry={5} fill={colors.shadow} />
      <Subject {...colors} />
      <Spark x={136} y={26} r={6} fill={colors.warm} />
      <Spark x={24} y={44} r={4} fill={colors.soft} />
      <Circle cx={30} cy={92} r={3} fill={colors.soft} />
      <Circle cx={140} cy={84} r={2.5} fill={colors.accent} />
    </Svg>
  );
}

/*
 * Draws the placeholder for empty lists from plain shapes, in the theme's primary colour and
 * mapped neutral colours. Paint order creates the depth: the tilted clipboard comes first and the
 * upright one covers part of it. Each clip is a disc with a smaller disc on top that looks like a
 * hole. The caller's props are spread after the defaults, so they can replace the size or the view
 * box, but they do not reach the caption.
 */
import Svg, { Circle, G, Rect, type SvgProps } from 'react-native-svg';
import { useThemeLook } from '@/pos/theme/active';
import { C, F } from '@/pos/theme/mapping';
import { Center } from '@/pos/ui/Box';
import { Text } from '@/pos/ui/native';

/** Two empty clipboards and the word "Empty", shown instead of an empty list. */
export function SvgComponent(props: SvgProps) {
  // The clips and the caption share this colour, so they change together with the theme.
  const { primary } = useThemeLook();
  // `line` outlines both clipboards. `hole` is painted over the discs, so it is an opaque colour
  // and not a real opening.
  const [line, hole] = [C('#3f3d56', 'fg'), C('#fff', 'fg')];
  return (
    // The size of the drawing is a percentage, so its box needs a fixed size.
    <Center w="full" maxW={60} h={60} alignSelf="center">
      <Svg aria-hidden width="80%" height="80%" viewBox="0 0 647.63626 632.17383" {...props}>
        <G transform="rotate(-17 190.15 24.95)">
          <Rect x={12.7} y={80} width={355} height={422} rx={8.5} fill={C('#f2f2f2', 'fg')} />
          <Rect x={-22.8} y={61} width={426} height={490} rx={16} fill="none" stroke={line} strokeWidth={2} />
          <Rect x={89.2} y={42} width={202} height={62} rx={9} fill={primary} />
        </G>
        <Circle cx={190.15351} cy={24.95465} r={20} fill={primary} />
        <Circle cx={190.15351} cy={24.95465} r={12.66462} fill={hole} />
        <Rect x={220.636} y={141.174} width={426} height={490} rx={16} fill={C('#fff')} stroke={line} strokeWidth={2} />
        <Rect x={256.136} y={160.174} width={355} height={422} rx={8.5} fill={C('#e6e6e6', 'fg')} />
        <Rect x={332.636} y={122.174} width={202} height={62} rx={9} fill={primary} />
        <Circle cx={433.63626} cy={105.17383} r={20} fill={primary} />
        <Circle cx={433.63626} cy={105.17383} r={12.18187} fill={hole} />
      </Svg>
      <Text style={{ marginTop: 8, fontFamily: 'Lato-Medium', fontSize: F(16), color: primary }}>Empty</Text>
    </Center>
  );
}

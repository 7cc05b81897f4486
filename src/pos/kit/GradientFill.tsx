import { StyleSheet, View } from 'react-native';
import { gradient } from '@/platform/views/gradient';

type Props = { from: string; to: string; radius?: number };

/** Fills its parent with a gradient from the top left to the bottom right, behind the elements that follow. */
export function GradientFill({ from, to, radius }: Props) {
  const fill = gradient(`linear-gradient(135deg, ${from}, ${to})`);
  return <View style={[StyleSheet.absoluteFill, { borderRadius: radius, pointerEvents: 'none' }, fill]} />;
}

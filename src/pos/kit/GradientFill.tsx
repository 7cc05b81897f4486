import { StyleSheet, View } from 'react-native';
import { gradient } from '@/platform/views/gradient';

type Props = { from: string; to: string; radius?: number };

/** Fills its parent, behind what follows, from the top left to the bottom right. */
export function GradientFill({ from, to, radius }: Props) {
  const fill = gradient(`linear-gradient(135deg, ${from}, ${to})`);
  return <View style={[StyleSheet.absoluteFill, { borderRadius: radius, pointerEvents: 'none' }, fill]} />;
}

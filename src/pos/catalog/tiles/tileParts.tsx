import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppImage } from '@/pos/kit/AppImage';
import { Text } from '@/pos/ui/native';
import type { TileFacts } from './tileProps';

/** Makes the whole tile pressable. Screen readers press the name instead: they cannot reach a button inside a button. */
export const tilePress = ({ open }: TileFacts) => ({ onPress: open, accessible: false, tabIndex: -1 as const });

type NameProps = { facts: TileFacts; style: StyleProp<TextStyle>; boxStyle?: StyleProp<ViewStyle>; lines?: number };

export const TileName = ({ facts, style, boxStyle, lines = 2 }: NameProps) => (
  <View
    accessible
    accessibilityRole="button"
    accessibilityLabel={facts.name}
    accessibilityActions={[{ name: 'activate' }]}
    onAccessibilityAction={facts.open}
    style={boxStyle}
  >
    <Text numberOfLines={lines} style={style}>
      {facts.name}
    </Text>
  </View>
);

type PictureProps = {
  facts: TileFacts;
  /** Selects which stored copy of the picture is loaded. Does not change the size on the screen. */
  width: number;
  style: StyleProp<ViewStyle>;
  inset?: { gap: number; radius: number };
  children?: ReactNode;
};

/** Shows the picture of a product, or an empty box of the same size. */
export function TilePicture({ facts, width, style, inset, children }: PictureProps) {
  const { gap = 0, radius = 0 } = inset ?? {};
  const frame = { position: 'absolute', top: gap, left: gap, right: gap, bottom: gap, borderRadius: radius } as const;
  return (
    <View style={style}>
      {!!facts.image && (
        <AppImage source={{ uri: facts.image }} alt="" displayWidth={width} style={[frame, !facts.available && styles.faded]} />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ faded: { opacity: 0.45 } });

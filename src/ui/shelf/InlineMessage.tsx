/*
 * Shows a short text in a rounded box with the soft primary colour of the theme; the children go
 * into a `Txt`, so they must be text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

export function InlineMessage({ children }: { children?: ReactNode }) {
  const { color, radius } = useUi();
  return (
    <View style={[styles.message, { borderRadius: radius.tile, backgroundColor: color.primarySoft }]}>
      <Txt v="smallBold" color={color.accent}>
        {children}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({ message: { paddingHorizontal: 14, paddingVertical: 12 } });

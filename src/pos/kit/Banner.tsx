import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type GlyphName, Icon } from '@/kit/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { type PillTone, pillColors } from '@/kit/tones';

type Props = { tone: PillTone; icon: GlyphName; message: string; children?: ReactNode };

/** A line of news above a board, with room for a button at its end. */
export function Banner({ tone, icon, message, children }: Props) {
  const ui = useUi();
  const { bg, fg } = pillColors(ui, tone);
  return (
    <View style={[styles.banner, { backgroundColor: bg, borderRadius: ui.radius.inner, marginHorizontal: ui.space.page }]}>
      <Icon name={icon} size={16} color={fg} />
      <Txt v="smallBold" color={fg} accessibilityRole="alert" style={styles.text}>
        {message}
      </Txt>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 40, paddingHorizontal: 14, paddingVertical: 6 },
  text: { flex: 1 },
});

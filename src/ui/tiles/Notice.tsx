import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { OnSurfaceContext } from '@/kit/surface';
import { type InsetTone, insetToneStyle } from './Inset';

type Props = { tone?: InsetTone; icon?: GlyphName; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** A coloured box with a message. Wrap the texts in `Txt`. */
export function Notice({ tone = 'primary', icon, style, children }: Props) {
  const ui = useUi();
  const { color, radius } = ui;
  const tint = tone === 'default' || tone === 'primary' ? color.accent : color[tone];
  return (
    <View style={[styles.notice, { borderRadius: radius.tile }, insetToneStyle(ui, tone), style]}>
      {!!icon && <Icon name={icon} size={18} color={tint} style={styles.icon} />}
      <View style={styles.texts}>
        <OnSurfaceContext value={false}>{children}</OnSurfaceContext>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, paddingHorizontal: 14, paddingVertical: 12 },
  icon: { marginTop: 1 },
  texts: { flex: 1, minWidth: 0, alignSelf: 'center', gap: 4 },
});

import { StyleSheet, View } from 'react-native';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { type PillTone, pillColors } from '@/kit/tones';
import type { ToneColors } from '@/lib/look/uiTokens';
import { verbatim } from '@/pos/language/current';

type TagProps = { icon?: GlyphName; label: string; tone: PillTone | ToneColors; large?: boolean };

/** A small label for a waiting time, a flag or the status of a dish. */
export function Tag({ icon, label, tone, large }: TagProps) {
  const ui = useUi();
  const { bg, fg } = typeof tone === 'string' ? pillColors(ui, tone) : tone;
  return (
    <View style={[styles.tag, { backgroundColor: bg }]}>
      {!!icon && <Icon name={icon} size={large ? 14 : 12} color={fg} />}
      <Txt v={large ? 'smallBold' : 'tiny'} color={fg} style={[ui.face.bold, ui.tabular]}>
        {label}
      </Txt>
    </View>
  );
}

export function Quantity({ qty, faint }: { qty?: number | null; faint?: boolean }) {
  const { color, radius, tabular } = useUi();
  return (
    <View style={[styles.quantity, { backgroundColor: color.primarySoft, borderRadius: Math.min(10, radius.inner) }]}>
      <Txt v="bodyBold" color={faint ? color.faint : color.text} style={tabular}>{`${qty ?? 0}×`}</Txt>
    </View>
  );
}

export function CookNote({ note }: { note: string }) {
  const { color, radius } = useUi();
  return (
    <View style={[styles.note, { backgroundColor: color.warningSoft, borderRadius: Math.min(8, radius.inner) }]}>
      <Icon name="alert-circle" size={13} color={color.warning} />
      <Txt v="smallBold" color={color.warning} style={styles.shrinks}>
        {verbatim(note)}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8, paddingVertical: 4, borderRadius: 999 },
  quantity: { minWidth: 34, height: 30, paddingHorizontal: 6, alignItems: 'center', justifyContent: 'center' },
  note: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 5, paddingHorizontal: 8, paddingVertical: 4 },
  shrinks: { flexShrink: 1 },
});

import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

type Props = { steps: string[]; icons: string[]; current?: number; canceled: boolean };

export function StatusTimeline({ steps, icons, current = -1, canceled }: Props) {
  const { color, radius, face } = useUi();
  if (canceled)
    return (
      <View style={[styles.canceled, { backgroundColor: color.dangerSoft, borderRadius: radius.inner }]}>
        <Icon name="x-circle" size={24} color={color.danger} />
        <View style={styles.grow}>
          <Txt v="bodyBold" color={color.danger}>
            Canceled
          </Txt>
          <Txt v="small" color={color.danger}>
            This order was canceled.
          </Txt>
        </View>
      </View>
    );

  const last = steps.length - 1;
  const track = (isDrawn: boolean, isReached: boolean) => (
    <View style={[styles.track, isDrawn && { backgroundColor: isReached ? color.primary : color.track }]} />
  );
  return (
    <View style={styles.row}>
      {steps.map((label, step) => {
        const done = step < current || (step === current && step === last);
        const isCurrent = step === current && !done;
        const dotColor = done ? color.primary : isCurrent ? color.primarySoft : color.subtle;
        const iconColor = done ? color.onPrimary : isCurrent ? color.accent : color.faint;
        return (
          <View key={label} style={styles.grow}>
            <View style={[styles.row, styles.level]}>
              {track(step > 0, step <= current)}
              <View
                style={[styles.dot, { backgroundColor: dotColor }, isCurrent && { borderWidth: 2, borderColor: color.primary }]}
              >
                <Icon name={done ? 'check' : (icons[step] ?? 'circle')} size={15} color={iconColor} />
              </View>
              {track(step < last, step < current)}
            </View>
            <Txt
              v="tiny"
              numberOfLines={2}
              color={step <= current ? color.text : color.muted}
              style={[styles.label, step === current && [face.bold, !label.includes(' ') && styles.longWord]]}
            >
              {label}
            </Txt>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  canceled: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  row: { flexDirection: 'row' },
  level: { alignItems: 'center' },
  grow: { flex: 1, minWidth: 0 },
  track: { flex: 1, height: 3 },
  dot: { width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center' },
  label: { marginTop: 6, textAlign: 'center' },
  // A long bold word cannot wrap, so make its label a little wider than the column.
  longWord: { alignSelf: 'center', width: '112%', maxWidth: '112%' },
});

import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { useMark } from '@/kit/marks';
import { InSheetContext } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { SectionCard, SectionHead } from '@/ui/tiles/SectionCard';

export const FormCanvas = ({ children }: { children?: ReactNode }) => <View style={styles.canvas}>{children}</View>;

type Props = { title: string; hint?: string; children?: ReactNode };

/** A group of fields with a title. On a page, the group is a card; in a sheet, it is not. */
export function FormTile({ title, hint, children }: Props) {
  if (!use(InSheetContext))
    return (
      <SectionCard title={title} subtitle={hint}>
        {children}
      </SectionCard>
    );
  return (
    <View style={styles.flat}>
      <SectionHead title={title} subtitle={hint} />
      {children}
    </View>
  );
}

export function FieldError({ message }: { message?: string | null }) {
  const { color } = useUi();
  const mark = useMark(!!message);
  if (!message) return null;
  return (
    <View ref={mark} accessible accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.error}>
      <Icon name="alert-circle" size={14} color={color.danger} />
      <Txt v="small" color={color.danger} style={styles.message}>
        {message}
      </Txt>
    </View>
  );
}

/** Says that a write was saved, for a form that stays open. */
export function SavedLine({ message }: { message?: string | null }) {
  const { color } = useUi();
  if (!message) return null;
  return (
    <Txt v="smallBold" color={color.success} accessibilityLiveRegion="polite">
      {message}
    </Txt>
  );
}

/** Replaces an empty list in a form. */
export function EmptySlot({ text }: { text: string }) {
  const { color, radius } = useUi();
  return (
    <View style={[styles.slot, { borderColor: color.faint, borderRadius: radius.tile }]}>
      <Txt v="small">{text}</Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { padding: 14, borderWidth: 1, borderStyle: 'dashed' },
  canvas: { gap: 22 },
  flat: { gap: 12 },
  error: { flexDirection: 'row', gap: 4 },
  message: { flexShrink: 1 },
});

/*
 * Groups the fields of a form and shows their errors. The look of a group depends on a context
 * that tells whether it is in a sheet, so the same form works in both places without a prop.
 */
import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/Glyph';
import { useUi } from '@/kit/KitProvider';
import { InSheetContext } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { SectionCard, SectionHead } from '@/ui/tiles/SectionCard';

export const FormCanvas = ({ children }: { children?: ReactNode }) => <View style={styles.canvas}>{children}</View>;

type Props = { title: string; hint?: string; children?: ReactNode };

/** A titled group of fields: on a page a card, in a sheet laid out flat. */
export function FormTile({ title, hint, children }: Props) {
  // Outside a sheet, `SectionCard` draws the title and the hint itself. The flat layout below has
  // no card, so it adds the head separately.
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
  // This return must stay below `useUi`, because React needs the same hooks in each render, with
  // or without a message.
  if (!message) return null;
  return (
    <View accessible accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.error}>
      <Icon name="alert-circle" size={14} color={color.danger} />
      <Txt v="small" color={color.danger} style={styles.message}>
        {message}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  canvas: { gap: 22 },
  flat: { gap: 12 },
  error: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  message: { flexShrink: 1 },
});

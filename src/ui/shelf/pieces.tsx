/*
 * Provides small building blocks for pages: edit and delete buttons for a row, two add buttons and
 * a message box. They take their look from the kit and the theme, so callers pass only texts and
 * handlers.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { BentoIconButton } from '@/ui/bento/BentoPieces';

type EditDeleteProps = { onEdit?: () => void; onDelete?: () => void; editLabel?: string; deleteLabel?: string };

/**
 * Each button depends on its own handler: with `onEdit` alone, the row shows just the pencil. The
 * default labels apply only if a label is undefined, so an empty string is kept.
 */
export const BentoIconButtons = ({ onEdit, onDelete, editLabel = 'Edit', deleteLabel = 'Delete' }: EditDeleteProps) => (
  <View style={styles.buttons}>
    {onEdit && <BentoIconButton icon="edit-2" label={editLabel} onPress={onEdit} />}
    {onDelete && <BentoIconButton icon="trash-2" label={deleteLabel} onPress={onDelete} danger />}
  </View>
);

type AddProps = Pick<ComponentProps<typeof Button>, 'label' | 'onPress' | 'disabled'>;

/**
 * The size and icon come after the spread, so they hold whatever `props` contains.
 */
export const BentoAddButton = (props: AddProps) => <Button {...props} size="sm" icon="plus" />;

export const AddPill = (props: AddProps) => <Button {...props} icon="plus" style={styles.pill} />;

/** One short text in a coloured box. */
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

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  pill: { paddingHorizontal: 16 },
  message: { paddingHorizontal: 14, paddingVertical: 12 },
});

/*
 * Provides ready-made edit, delete and add buttons, so that callers supply only handlers and
 * labels. The icons and sizes are fixed here.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { BentoIconButton } from '@/ui/bento/BentoControls';

type EditDeleteProps = { onEdit?: () => void; onDelete?: () => void; editLabel?: string; deleteLabel?: string };

/**
 * A button appears only if its handler is given, so a caller hides the delete button by leaving
 * out `onDelete`. Without both handlers, an empty row remains.
 */
export const BentoIconButtons = ({ onEdit, onDelete, editLabel = 'Edit', deleteLabel = 'Delete' }: EditDeleteProps) => (
  <View style={styles.buttons}>
    {onEdit && <BentoIconButton icon="edit-2" label={editLabel} onPress={onEdit} />}
    {onDelete && <BentoIconButton icon="trash-2" label={deleteLabel} onPress={onDelete} danger />}
  </View>
);

type AddProps = Pick<ComponentProps<typeof Button>, 'label' | 'onPress' | 'disabled'>;

export const BentoAddButton = (props: AddProps) => <Button {...props} size="sm" icon="plus" />;

export const AddPill = (props: AddProps) => <Button {...props} icon="plus" style={styles.pill} />;

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  pill: { paddingHorizontal: 16 },
});

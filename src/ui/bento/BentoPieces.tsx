import { type ComponentProps, type ReactNode, startTransition, useOptimistic } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { Button, IconButton } from '@/kit/Button';
import { Chip } from '@/kit/Chip';
import type { GlyphName } from '@/kit/Glyph';
import { SearchField } from '@/kit/Input';
import { Txt } from '@/kit/Txt';

type SearchProps = Pick<ComponentProps<typeof SearchField>, 'value' | 'onChangeText' | 'placeholder'>;

/** The search over a list. A key shows at once; the page follows when the phone has time, and skips what is typed over. */
export function BentoSearch({ value, onChangeText, placeholder }: SearchProps) {
  const [typed, setTyped] = useOptimistic(value);
  const type = (text: string) =>
    startTransition(() => {
      setTyped(text);
      onChangeText(text);
    });
  return <SearchField value={typed} onChangeText={type} placeholder={placeholder} />;
}

/** The pieces below are the kit's, in the sizes and colours that lists use. */
export const BentoChip = (props: Pick<ComponentProps<typeof Chip>, 'label' | 'count' | 'active' | 'tone' | 'onPress'>) => (
  <Chip {...props} />
);

type ChipRowProps = {
  /** How far the strip goes beyond the content's edges, where chips slide out of sight. */
  reach?: number;
  accessibilityLabel?: string;
  children?: ReactNode;
};

/** Chips side by side that scroll when they do not fit. */
export function BentoChipRow({ reach = 4, accessibilityLabel, children }: ChipRowProps) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      accessibilityLabel={accessibilityLabel}
      style={{ flexGrow: 0, marginHorizontal: -reach }}
      contentContainerStyle={{ gap: 8, paddingHorizontal: reach, paddingVertical: 4 }}
    >
      {children}
    </ScrollView>
  );
}

type IconChipProps = { icon: GlyphName; tone?: 'soft' | 'success' | 'warning' | 'danger' | 'info'; size?: number };

export const BentoIconChip = ({ icon, tone = 'soft', size }: IconChipProps) => (
  <IconWell icon={icon} tone={tone === 'soft' ? 'primary' : tone} size={size} />
);

type IconButtonProps = { icon: GlyphName; label: string; onPress?: () => void; danger?: boolean };

export const BentoIconButton = ({ danger, ...rest }: IconButtonProps) => (
  <IconButton {...rest} size={40} variant={danger ? 'danger' : 'soft'} />
);

type EditDeleteProps = { onEdit?: () => void; onDelete?: () => void; editLabel?: string; deleteLabel?: string };

export const BentoIconButtons = ({ onEdit, onDelete, editLabel = 'Edit', deleteLabel = 'Delete' }: EditDeleteProps) => (
  <View style={styles.buttons}>
    {onEdit && <BentoIconButton icon="edit-2" label={editLabel} onPress={onEdit} />}
    {onDelete && <BentoIconButton icon="trash-2" label={deleteLabel} onPress={onDelete} danger />}
  </View>
);

type AddButtonProps = { label: string; onPress?: () => void; disabled?: boolean };

export const BentoAddButton = (props: AddButtonProps) => <Button {...props} size="sm" icon="plus" />;

export const BentoNote = ({ children }: { children?: ReactNode }) => (
  <Txt v="small" style={styles.note}>
    {children}
  </Txt>
);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  note: { paddingHorizontal: 4 },
});

import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import type { GlyphName } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { SlipGuard } from '@/kit/SlipGuard';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useWhileOpen } from '@/ui/hooks/useWhileOpen';
import { Sheet } from '@/ui/sheet/Sheet';

export type CrudAction = {
  key: string;
  label: string;
  icon: GlyphName;
  danger?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

type SheetProps = { open: boolean; title?: string; actions: readonly CrudAction[]; onClose: () => void };

/** What can be done with one row of a list. Closes first, so that an action may open a sheet of its own. */
export function CrudActionSheet({ open, onClose, ...content }: SheetProps) {
  const copy = useCrudCopy();
  const { color } = useUi();
  const { title, actions } = useWhileOpen(open, content);

  /** A second tap comes before the sheet is gone. */
  const done = useRef(false);
  useEffect(() => {
    done.current = !open;
  }, [open]);
  function run(action: CrudAction) {
    if (done.current) return;
    done.current = true;
    onClose();
    action.onPress();
  }

  return (
    <Sheet
      visible={open}
      onClose={onClose}
      title={title || copy('actions')}
      closeLabel={copy('cancel')}
      footer={<Button variant="surface" block label={copy('cancel')} onPress={onClose} />}
    >
      <View style={styles.actions}>
        {actions.map((action) => (
          <View key={action.key} style={action.disabled && styles.disabled}>
            <ListRow
              icon={action.icon}
              tone={action.danger ? 'danger' : 'primary'}
              title={action.label}
              titleColor={action.danger ? color.danger : undefined}
              chevron={false}
              onPress={action.disabled ? undefined : () => run(action)}
            />
          </View>
        ))}
        {/* On a row low on the page, the second tap lands here. */}
        {open && <SlipGuard />}
      </View>
    </Sheet>
  );
}

/** Opens the actions of a row. With `of`, the row's name, a screen reader can tell twenty of these apart. */
export function CrudRowMenuButton({ onPress, label, of }: { onPress: () => void; label?: string; of?: string }) {
  const copy = useCrudCopy();
  const name = [label || copy('more'), of].filter(Boolean).join(': ');
  return <IconButton icon="more-horizontal" variant="plain" size={40} label={name} onPress={onPress} />;
}

const styles = StyleSheet.create({ actions: { gap: 8 }, disabled: { opacity: 0.45 } });

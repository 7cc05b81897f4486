import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { useKept } from '@/kit/hooks/useKept';
import { SlipGuard } from '@/kit/SlipGuard';
import type { ButtonVariant } from '@/kit/tones';
import { Sheet, type SheetProps } from '@/pos/kit/Sheet';

type Props = Pick<SheetProps, 'visible' | 'title' | 'subtitle' | 'maxWidth'> & {
  /** The text of the button that confirms. */
  label: string;
  variant?: ButtonVariant;
  busy?: boolean;
  /** If this value changes, taps are ignored briefly, so that the user can read the new value. */
  valueToConfirm?: number | null;
  onClose: () => void;
  /** Called after `onClose`. */
  onConfirm: () => void;
  children: ReactNode;
};

/** Asks the user to confirm a step. While the sheet closes, its content stays the same, and a second tap does nothing. */
export function ChoiceSheet({ label, variant, busy, valueToConfirm, onConfirm, children, maxWidth = 460, ...sheet }: Props) {
  const { visible, onClose } = sheet;
  const canConfirm = useRef(false);
  const content = useKept(children, visible);
  useEffect(() => {
    canConfirm.current = visible;
  }, [visible]);

  function confirm() {
    if (!canConfirm.current) return;
    canConfirm.current = false;
    onClose();
    onConfirm();
  }

  return (
    <Sheet
      {...sheet}
      maxWidth={maxWidth}
      footer={
        <View style={styles.buttons}>
          <Button size="lg" variant="surface" label="Cancel" onPress={onClose} />
          <Button size="lg" variant={variant} label={label} loading={busy} onPress={confirm} style={styles.yes} />
          {/* On a phone, this button may appear where the user has just tapped to open the sheet. So ignore a second tap. */}
          <SlipGuard key={valueToConfirm} />
        </View>
      }
    >
      {content}
    </Sheet>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: 10 }, yes: { flex: 1 } });

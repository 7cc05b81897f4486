import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { SlipGuard } from '@/kit/SlipGuard';
import type { ButtonVariant } from '@/kit/tones';
import { Sheet, type SheetProps } from '@/pos/kit/Sheet';

type Props = Pick<SheetProps, 'visible' | 'title' | 'subtitle' | 'maxWidth'> & {
  /** Of the button that says yes. */
  label: string;
  variant?: ButtonVariant;
  busy?: boolean;
  /** What the yes is to. When it changes under the finger, a tap that was meant for the old one is not taken. */
  about?: number | null;
  onClose: () => void;
  /** Runs once the sheet has been told to close. */
  onConfirm: () => void;
  children: ReactNode;
};

/** Asks yes or no. A sheet takes a moment to go: meanwhile it shows what it showed, and a second yes does nothing. */
export function ChoiceSheet({ label, variant, busy, about, onConfirm, children, maxWidth = 460, ...sheet }: Props) {
  const { visible, onClose } = sheet;
  const asking = useRef(false);
  const shown = useRef(children);
  if (visible) shown.current = children;
  useEffect(() => {
    asking.current = visible;
  }, [visible]);

  function confirm() {
    if (!asking.current) return;
    asking.current = false;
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
          {/* On a phone, yes comes to lie where the button that asked for it was. */}
          <SlipGuard key={about} />
        </View>
      }
    >
      {shown.current}
    </Sheet>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: 10 }, yes: { flex: 1 } });

/*
 * Locks the till from a round icon button. The hook tracks the running lock, so the button can dim
 * and refuse further taps until it ends.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { useEnrolment } from './device';
import { lockTill } from './lockTill';

/**
 * Separate from the button, so that another control can lock the till in the same way. `finally`
 * ends the busy state whether the lock succeeds or fails.
 */
export function useLock() {
  const [locking, setLocking] = useState(false);
  const lock = () => {
    setLocking(true);
    lockTill().finally(() => setLocking(false));
  };
  return { locking, lock };
}

/** The lock button in the side rail and in the "More" sheet. Only an enrolled till shows it. */
export function StaffLockButton({ size = 28, color }: { size?: number; color?: string }) {
  // The hooks come before the early return, so they run in the same order with or without an
  // enrolment.
  const ui = useUi();
  const { locking, lock } = useLock();
  if (!useEnrolment()) return null;
  return (
    <Tap
      accessibilityLabel="Lock"
      hitSlop={10}
      disabled={locking}
      onPress={lock}
      pressedStyle={{ backgroundColor: ui.color.primarySoft }}
      style={[styles.button, { width: size + 12, height: size + 12 }, locking && styles.busy]}
    >
      <Icon name="lock" size={Math.round(size * 0.62)} color={color ?? ui.color.text} />
    </Tap>
  );
}

/**
 * The radius exceeds half of the width, so the button is a circle at usual sizes: 28 + 12 = 40
 * across by default, with an icon of 17.
 */
const styles = StyleSheet.create({
  button: { borderRadius: 999, alignItems: 'center', justifyContent: 'center' },
  busy: { opacity: 0.5 },
});

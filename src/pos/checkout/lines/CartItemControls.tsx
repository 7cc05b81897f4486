import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

type StepperProps = { qty: number; fixedOne: boolean; onIncrement: () => void; onDecrement: () => void; onRemove: () => void };

export function Stepper({ qty, fixedOne, onIncrement, onDecrement, onRemove }: StepperProps) {
  const { color, tabular } = useUi();
  return (
    <View style={styles.row}>
      {qty <= 1 ? (
        <StepKey icon="trash-2" label="Remove item" bg={color.subtle} fg={color.danger} onPress={onRemove} />
      ) : (
        <StepKey icon="minus" label="Decrease quantity" bg={color.subtle} fg={color.text} onPress={onDecrement} />
      )}
      <Txt v="bodyBold" style={[styles.quantity, tabular]}>
        {qty}
      </Txt>
      {fixedOne ? (
        <View style={styles.key} />
      ) : (
        <StepKey icon="plus" label="Increase quantity" bg={color.primary} fg={color.onPrimary} onPress={onIncrement} />
      )}
    </View>
  );
}

type KeyProps = { icon: string; label: string; bg: string; fg: string; onPress: () => void };

const StepKey = memo(function StepKey({ icon, label, bg, fg, onPress }: KeyProps) {
  return (
    <Tap accessibilityLabel={label} hitSlop={6} onPress={onPress} style={[styles.key, { backgroundColor: bg }]}>
      <Icon name={icon} size={15} color={fg} />
    </Tap>
  );
});

export function NoteInput(props: { value: string; autoFocus: boolean; onChangeText: (text: string) => void }) {
  const { color } = useUi();
  const [focused, setFocused] = useState(false);
  return (
    <Input
      {...props}
      placeholder="Add notes or special request"
      accessibilityLabel="Add notes or special request"
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      style={styles.noteText}
      boxStyle={[
        styles.note,
        { backgroundColor: focused ? color.surface : color.subtle, borderColor: focused ? color.primary : color.subtle },
      ]}
    />
  );
}

/** "Syncing..." appears only if a change takes longer than this. */
const SLOW_SYNC_MS = 1200;

export function SyncState({ status, error, onRetry }: { status?: string | null; error?: string | null; onRetry: () => void }) {
  const { color } = useUi();
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    if (status !== 'PENDING') return;
    const timer = setTimeout(() => setSlow(true), SLOW_SYNC_MS);
    return () => {
      clearTimeout(timer);
      setSlow(false);
    };
  }, [status]);
  if (status !== 'FAILED') return isSlow && <StatusPill tone="success" label="Syncing..." />;
  return (
    <View style={styles.row}>
      <View style={styles.grow}>
        <StatusPill tone="danger" label="Sync failed" />
        {!!error && (
          <Txt v="tiny" color={color.danger} numberOfLines={2}>
            {error}
          </Txt>
        )}
      </View>
      <Button size="sm" variant="danger" label="Retry Sync" onPress={onRetry} />
    </View>
  );
}

/** Opens the list of the customer's passes. Shows the pass that pays for the line, or `label` if there is none. */
export function PassStrip({ label, picked, onPress }: { label: string; picked?: string; onPress: () => void }) {
  const { color, radius } = useUi();
  const [bg, fg] = picked ? [color.successSoft, color.success] : [color.primarySoft, color.accent];
  return (
    <Tap
      accessibilityLabel={label}
      onPress={onPress}
      style={[styles.row, styles.strip, { backgroundColor: bg, borderRadius: radius.inner }]}
    >
      <Icon name={picked ? 'check' : 'credit-card'} size={15} color={fg} />
      <Txt v="smallBold" color={fg} numberOfLines={2} style={styles.grow}>
        {picked ?? label}
      </Txt>
      <Icon name="chevron-right" size={16} color={fg} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
  key: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  quantity: { minWidth: 24, textAlign: 'center' },
  note: { minHeight: 40, borderWidth: 1.5 },
  noteText: { paddingVertical: 8 },
  strip: { minHeight: 38, paddingHorizontal: 10, paddingVertical: 4 },
});

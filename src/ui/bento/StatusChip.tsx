import { View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import type { PillTone } from '@/kit/tones';

export type StatusTone = 'success' | 'warning' | 'neutral' | 'lavender' | 'danger' | 'info';

const PILLS: Record<StatusTone, PillTone> = {
  success: 'success',
  warning: 'warning',
  neutral: 'neutral',
  lavender: 'primary',
  danger: 'danger',
  info: 'info',
};

/** The state of a record, in a word. */
export function StatusChip({ label, tone = 'neutral' }: { label: string; tone?: StatusTone }) {
  // A pill keeps to the start of its parent. In a box of its own it stands where a row puts it, and is still no wider than its word.
  return (
    <View style={{ maxWidth: '100%' }}>
      <StatusPill tone={PILLS[tone]} label={label} />
    </View>
  );
}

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

export function StatusChip({ label, tone = 'neutral' }: { label: string; tone?: StatusTone }) {
  // A `StatusPill` always aligns to the start of its parent. With this box around it, a row can align the chip.
  return (
    <View style={{ maxWidth: '100%' }}>
      <StatusPill tone={PILLS[tone]} label={label} />
    </View>
  );
}

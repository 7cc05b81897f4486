import { useShopTimezone } from '@/core/shop/timeZones';
import { useDay } from '@/kit/hooks/useDay';
import { type DayRange, presetRange } from '@/lib/time/dates';
import type { Preset } from './periods';

export function usePresetRange(preset: Preset): DayRange {
  const zone = useShopTimezone();
  // Re-render at midnight in the shop, because the days of the preset change then.
  useDay(zone);
  return presetRange(preset, zone);
}

import { useShopTimezone } from '@/core/shop/timeZones';
import { useDay } from '@/kit/hooks/useDay';
import { type DayRange, presetRange } from '@/lib/time/dates';
import type { Preset } from './periods';

/** Returns the days of a preset. They change at midnight in the shop, because `useDay` re-renders the page. */
export function usePresetRange(preset: Preset): DayRange {
  const zone = useShopTimezone();
  useDay(zone);
  return presetRange(preset, zone);
}

import { useShopTimezone } from '@/core/shop/timeZones';
import { useDay } from '@/kit/hooks/useDay';
import { type DayRange, presetRange } from '@/lib/time/dates';
import type { Preset } from './periods';

/**
 * Returns the first and last day of a preset such as "last 7 days". At midnight in the shop, `useDay` re-renders the page, so the
 * days change.
 */
export function usePresetRange(preset: Preset): DayRange {
  const zone = useShopTimezone();
  useDay(zone);
  return presetRange(preset, zone);
}

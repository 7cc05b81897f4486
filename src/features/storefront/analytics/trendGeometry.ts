import { clamp } from '@/lib/numbers/number';

export const HEIGHT = 120;
export const BASELINE = 114;
const PLOT_HEIGHT = 106;
export const GUIDES = [BASELINE - PLOT_HEIGHT, BASELINE - PLOT_HEIGHT / 2, BASELINE];

export const peakOf = (values: number[]) => Math.max(0, ...values);

/** Returns the path of a line and its last point. The highest value of the line is at the top of the chart. */
export function lineOf(values: number[], width: number) {
  const peak = peakOf(values);
  const coordinates = values.map((value, i) => ({
    x: values.length > 1 ? (i * width) / (values.length - 1) : width / 2,
    y: peak > 0 ? BASELINE - (value / peak) * PLOT_HEIGHT : BASELINE,
  }));
  const path = coordinates.map(({ x, y }, i) => `${i ? 'L' : 'M'} ${x.toFixed(1)} ${y.toFixed(1)}`).join(' ');
  return { path, end: coordinates[coordinates.length - 1] };
}

export function barsOf(values: number[], totalWidth: number) {
  const peak = peakOf(values);
  const slot = totalWidth / values.length;
  const width = clamp(slot * 0.6, 2, 18);
  return values.map((value, i) => {
    const height = value > 0 ? Math.max(2, (value / peak) * PLOT_HEIGHT) : 0;
    return { x: slot * i + (slot - width) / 2, y: BASELINE - height, width, height, rx: Math.min(3, width / 2) };
  });
}

/** Returns the indexes of the points with a date label. If there are more than seven points, only three have a label. */
export const labelledPoints = (count: number): number[] =>
  count > 7 ? [0, Math.floor((count - 1) / 2), count - 1] : Array.from({ length: Math.max(1, count) }, (_, i) => i);

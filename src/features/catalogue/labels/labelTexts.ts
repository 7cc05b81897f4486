import type { LabelItem } from '@/lib/labels/records';
import { dotted } from '@/lib/text/dotted';

/** What the printed label and its preview both say. */

export const priceText = ({ price_display, unit }: LabelItem): string =>
  price_display ? [price_display, unit].filter(Boolean).join(' / ') : '';

export const footText = ({ expiry_text, note, sku }: LabelItem): string => dotted(expiry_text, note) || sku || '';

/** Of the box that stands where no bars can be drawn. */
export const PROBLEM_RED = '#b91c1c';

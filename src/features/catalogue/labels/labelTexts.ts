import type { LabelItem } from '@/lib/labels/records';
import { joinWithDots } from '@/lib/text/joinWithDots';

/** The texts of a label. The printed label and its preview both use them. */

export const priceText = ({ price_display, unit }: LabelItem): string =>
  price_display ? [price_display, unit].filter(Boolean).join(' / ') : '';

export const footText = ({ expiry_text, note, sku }: LabelItem): string => joinWithDots(expiry_text, note) || sku || '';

/** The colour of the box that replaces a missing or invalid barcode. */
export const PROBLEM_RED = '#b91c1c';

import type { LabelItem } from '@/lib/labels/records';
import { dotted } from '@/lib/text/dotted';

/** Texts that both the printed label and its preview show. */

export const priceText = ({ price_display, unit }: LabelItem): string =>
  price_display ? [price_display, unit].filter(Boolean).join(' / ') : '';

export const footText = ({ expiry_text, note, sku }: LabelItem): string => dotted(expiry_text, note) || sku || '';

/** The colour of the box that replaces an unreadable barcode. */
export const PROBLEM_RED = '#b91c1c';

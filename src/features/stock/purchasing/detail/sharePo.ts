import { t } from '@/core/i18n/translate';
import { whatsappUrl } from '@/lib/links/phone';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { itemName, withUnit } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';
import { formatDay } from '@/lib/time/dates';
import { openLink } from '@/platform/apps/openLink';
import { copyText } from '@/platform/files/share';
import '@/texts/stock/purchasing';
import type { PurchaseOrderRecord } from '../records';

export const supplierChat = ({ supplier }: PurchaseOrderRecord, message?: string) =>
  whatsappUrl(supplier?.phone, { leastDigits: 1, message });

/** Returns the order as a chat message for its supplier. */
export function poShareText(po: PurchaseOrderRecord, locale: AppLocale): string {
  const labelledLine = (key: string, value: string | null) => (value ? [`${t(locale, key)}: ${value}`] : []);
  const items = (po.lines ?? []).map((line, i) => {
    const name = itemName(line.product_name, line.variant_name) + (line.sku ? ` (${line.sku})` : '');
    // Add the unit, because "5000" of an ingredient is unclear without "g".
    return `${i + 1}. ${name}: ${withUnit(String(num(line.qty_ordered)), line.ingredient_unit)} × ${formatIdr(num(line.unit_cost))}`;
  });
  return [
    `${t(locale, 'po.shareHeading')} ${po.po_number}`,
    ...labelledLine('po.field.supplier', po.supplier_name || '-'),
    ...labelledLine('po.field.branch', po.branch_name),
    ...labelledLine('po.field.orderDate', formatDay(po.order_date, locale)),
    ...labelledLine('po.field.expectedDate', po.expected_date && formatDay(po.expected_date, locale)),
    '',
    ...items,
    '',
    ...labelledLine('po.grandTotal', formatIdr(po.grand_total)),
    ...labelledLine('po.field.notes', po.notes),
  ].join('\n');
}

/** Opens WhatsApp with a message to the supplier. If WhatsApp does not open, opens the phone's share sheet. */
export async function sharePo(po: PurchaseOrderRecord, locale: AppLocale) {
  const text = poShareText(po, locale);
  if (!(await openLink(supplierChat(po, text)))) await copyText(text);
}

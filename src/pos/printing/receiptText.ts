import { oneLine, RULE, toAmountRow, toCenteredText, toWrappedLines } from '@/lib/escpos/columns';
import { receiptMoney } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { addonNamesOf } from '@/lib/sale/addonNames';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { AppLocale } from '@/lib/texts';
import { bookingText } from '@/pos/data/lineTexts';
import { type OrderCustomer, type PosOrder, type PosOrderLine, readOrderMetadata } from '@/pos/data/orderRecord';
import { posDateFormat } from '@/pos/data/posDate';
import { receiptSellerLine } from '@/pos/goods/sellers';
import { receiptLineDetails } from '@/pos/orderKit/bookingStatusTexts';
import { explainSums, owedText, type SumRow, signedAmount } from '@/pos/orderKit/orderSums';
import { serviceLocationRules } from '@/pos/orderKit/serviceLocation';
import { passCoveredAmount } from '@/pos/passes/passRedeem';
import { DEFAULT_PASS_WORD, receiptPassLines } from '@/pos/passes/passTexts';
import { DEFAULT_LANGUAGE, translateText } from '@/pos/phrases/translate';
import { soldByName } from '@/pos/signin/staff';
import type { PrinterSettings } from './printerSettings';

type ReceiptInput = {
  order: PosOrder;
  /** Whether the customer has paid in cash, although the order's status does not say so yet. */
  isCashTaken?: boolean;
  customer?: OrderCustomer | null;
  shopName?: string | null;
  currency?: string;
  language?: AppLocale;
  printerSetting?: Partial<PrinterSettings>;
  attendeeLabel?: string;
  passWord?: string;
  holderWord?: string;
  taxLabel?: string | null;
  taxInclusive?: boolean;
  now?: number;
};

const TIME_PATTERN = 'YYYY-MM-DD HH:mm:ss';
const wrapLines = (lines: string[]) => lines.flatMap((line) => toWrappedLines('', line));
const thankYouLines = (language: AppLocale) => ['', toCenteredText(translateText('Thank you', language))];

const isDigital = (order: PosOrder) =>
  order.shop_type?.toUpperCase() === 'DIGITAL' || Boolean(readOrderMetadata(order)?.digital_fulfillment);

/** Returns the footer that the shop has set for its receipts, or no lines. */
export function buildReceiptExtraInfoLines(settings: Partial<PrinterSettings> = {}, language = DEFAULT_LANGUAGE): string[] {
  const title = settings.receiptFooterTitle?.trim();
  const message = (settings.receiptFooterMessage ?? '').split('\n').flatMap((line) => line.trim() || []);
  if (!settings.receiptFooterEnabled || (!title && message.length === 0)) return [];
  return ['', RULE, ...(title ? [toCenteredText(title.toUpperCase())] : []), ...wrapLines(message), ...thankYouLines(language)];
}

/** Returns the receipt of an order as plain text for a printer with 32 columns. */
export function buildInvoiceReceiptText(input: ReceiptInput): string {
  const { order, customer, currency, language = DEFAULT_LANGUAGE, passWord = DEFAULT_PASS_WORD, holderWord } = input;
  const t = (text: string) => translateText(text, language);
  const amountRow = (label: string, amount?: number | string | null) => toAmountRow(label, receiptMoney(currency, amount));
  const positiveAmountRow = (label: string, amount?: number | string | null) =>
    Number(amount) > 0 ? [amountRow(label, amount)] : [];
  const signedRow = ({ label, amount }: SumRow) =>
    toAmountRow(
      label,
      signedAmount(amount, (sum) => receiptMoney(currency, sum)),
    );
  const { chargeLabel, beforeSubtotal, beforeTotal } = explainSums(order, t, input.taxInclusive);
  const formatDate = (day: string) => posDateFormat(day, 'DD MMM YYYY', language);

  function lineBlock(line: PosOrderLine): string[] {
    const seller = receiptSellerLine(line, t('Seller'));
    const qty = Number(line.qty) || 0;
    const quantityRow = (price: number, prefix = '') =>
      amountRow(`${prefix}${receiptMoney(currency, price)} x ${receiptMoney('', qty)}`, price * qty);
    const addons = Number(line.addon_price) || 0;
    const refunded = num(line.refunded_qty) > 0 && `${t('Refunded')}: ${line.refunded_qty}`;
    const details = [addonNamesOf(line.addon_data).join(', '), bookingText(line, { t }).replaceAll(' • ', ', '), refunded];
    return [
      oneLine(line.products?.product_name) || '-',
      ...(line.product_varian_id ? [`  ${oneLine(line.product_variants?.product_variant_name)}`] : []),
      ...(seller ? [oneLine(seller)] : []),
      ...wrapLines(details.flatMap((text) => (text ? `  ${text}` : []))),
      ...wrapLines(receiptLineDetails(line, t, input.attendeeLabel, order.status)),
      ...wrapLines(receiptPassLines(line, t, { passWord, holderWord, formatDate })),
      quantityRow(Number(line.price) || 0),
      ...(addons > 0 ? [quantityRow(addons, '+ ')] : []),
      '',
    ];
  }

  const servedBy = soldByName(order);
  const unpaidStatus = input.isCashTaken ? '' : owedText(order);
  const footer = buildReceiptExtraInfoLines(input.printerSetting, language);
  const lines = [
    '',
    ...(input.shopName ? [...toWrappedLines('', input.shopName).map(toCenteredText), ''] : []),
    order.sales_no || '-',
    `${t('Date')}: ${posDateFormat(order.created_at, TIME_PATTERN) || '-'}`,
    ...(servedBy ? [`${t('Served by')}: ${oneLine(servedBy)}`] : []),
    `${t('Print Date')}: ${posDateFormat(input.now ?? Date.now(), TIME_PATTERN)}`,
    '',
    ...toWrappedLines(t('To: '), customer?.fullname),
    ...toWrappedLines(t('Add: '), customer?.address),
    ...toWrappedLines(t('Mail: '), customer?.email),
    ...toWrappedLines(t('Phone: '), customer?.phone),
    ...wrapLines(serviceLocationRules.receiptLines(order, t)),
    '',
    RULE,
    ...(order.sales_detail ?? []).flatMap(lineBlock),
    ...beforeSubtotal.map(signedRow),
    amountRow(t('Payment Fee'), order.payment_customers?.fee),
    ...(isDigital(order) ? [] : [amountRow(t('Shipping Fee'), order.delivery_fee?.fee)]),
    amountRow(t('Coupon Discount'), order.coupon_price),
    // Without this row, the receipt would not add up to its total.
    ...(num(order.points_spend) > 0 ? [signedRow({ label: t('Points'), amount: -num(order.points_spend) })] : []),
    RULE,
    amountRow(t('Subtotal'), order.price),
    ...positiveAmountRow(chargeLabel(t('Service Charge')), order.service_charge_amount),
    amountRow(Number(order.tax_amount) > 0 ? chargeLabel(input.taxLabel || t('Tax')) : t('Tax'), order.tax_amount),
    ...beforeTotal.map(signedRow),
    RULE,
    amountRow(t('TOTAL'), order.total_price),
    ...positiveAmountRow(formatTemplate(t('Paid with {pass}'), { pass: passWord }), passCoveredAmount(order)),
    ...(unpaidStatus ? [toAmountRow(t('Status'), t(unpaidStatus))] : []),
    ...(footer.length > 0 ? footer : thankYouLines(language)),
  ];
  return `${lines.join('\n')}\n`;
}

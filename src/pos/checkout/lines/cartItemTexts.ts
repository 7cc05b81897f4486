import { money } from '@/lib/numbers/money';
import { addonNamesOf } from '@/lib/sale/addonNames';
import type { PosCartLine } from '@/pos/cart/types';
import { TextHelper } from '@/pos/data/helpers';
import { bookingText } from '@/pos/data/lineTexts';
import { posDateFormat } from '@/pos/data/posDate';
import { bundleItemsText, bundleSavingsForQty, isBundle } from '@/pos/goods/bundles';
import { textInLanguage } from '@/pos/language/textInLanguage';
import type { Translate } from '@/pos/phrases/translate';

export type RowOptions = { currency: string; isBookingShop?: boolean; isPass?: boolean; passWord?: string; holderWord?: string };

const shorten = (text: string | null | undefined, maxLength: number) => TextHelper.trimText(text ?? '', maxLength);

/** The details under a line's name: "Variant: Jumbo", "Addon: Extra cheese x2". */
export function lineDetails(line: PosCartLine, sellerName: string, options: RowOptions, t: Translate): string[] {
  const { products: product, pass_start_date } = line;
  const { currency, isBookingShop, isPass, passWord, holderWord } = options;
  const savings = bundleSavingsForQty(product, line.qty);
  const startText = pass_start_date ? posDateFormat(pass_start_date.slice(0, 10), 'DD MMM YYYY') : t('Starts when paid');
  const details: [label: string, value: unknown][] = [
    [t('Seller'), shorten(sellerName, 25)],
    [t('Variant'), line.product_varian_id && shorten(line.product_variants?.product_variant_name, 25)],
    [t('Addon'), addonNamesOf(line.addon_data).join(', ')],
    [t('Includes'), isBundle(product) && bundleItemsText(product)],
    [textInLanguage({ id: 'Hemat', en: 'Save' }), savings > 0 && money(currency, savings)],
    [passWord || t('Membership'), isPass && startText],
    [holderWord || t('Holder'), isPass && shorten(line.pass_holder_label, 40)],
    [t('Booking'), isBookingShop && bookingText(line, { t })],
  ];
  return details.filter(([, value]) => value).map(([label, value]) => `${label}: ${value}`);
}

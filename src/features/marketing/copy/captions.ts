/*
 * Writes marketing captions in Indonesian or English for a product, a coupon or a flash sale. Each
 * builder makes a list of lines in which missing parts are empty or false, and passes it to
 * `buildCopy`. That function drops the gaps, adds the closing lines, applies the limit of the
 * channel and generates the hashtags. No step is random, so the same input gives the same text.
 */
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { percentText } from '@/lib/numbers/quantity';
import type { AppLocale } from '@/lib/texts';
import { formatClock, readLocalClock, TIME_PATTERN } from '@/lib/time/dates';
import { channelMeta } from './channels';
import { generateHashtags } from './hashtags';
import { CAPTION_OPENERS, CTA_BY_TONE, type Tone, toneOr } from './tones';

/** `caption` does not contain the hashtags. */
export type GeneratedCopy = { caption: string; cta: string; hashtags: string[] };

type Options = { language?: AppLocale; channel?: string; tone?: string; url?: string; shopName?: string };
type Names = { productName?: string; promoLabel?: string };
export type CaptionInput = Options & Names & { description?: string; price?: number | string | null };

type Text = string | null;
/**
 * Amounts may come as numbers or as text, so the code passes them through `num` before it compares
 * or formats them.
 */
type Figure = number | string | null;
type Discount = { type?: Figure; amount?: Figure; max_amount?: Figure };
type Coupon = Discount & { coupon_name?: Text; coupon_code?: Text; description?: Text; expired_date_claim?: Text } & {
  /** The conditions of the discount, such as a minimum order value. */
  terms?: string;
};
type Sale = { flash_sale_name?: Text; description?: Text; start_date?: Text; end_date?: Text };

const TEXTS = {
  id: {
    subject: 'produk terbaru kami',
    only: 'Cuma',
    percentOff: 'diskon',
    upTo: 'maks',
    amountOff: 'potongan',
    deal: 'promo produk spesial',
    promo: 'Promo Spesial',
    get: 'Dapatkan',
    code: 'Pakai kode',
    until: 'Berlaku sampai',
    date: 'D MMMM YYYY',
  },
  en: {
    subject: 'our latest product',
    only: 'Only',
    percentOff: 'discount',
    upTo: 'up to',
    amountOff: 'save',
    deal: 'special product deal',
    promo: 'Special Promo',
    get: 'Get',
    code: 'Use code',
    until: 'Valid until',
    date: 'MMMM D, YYYY',
  },
};

/** Cuts a text to the limit, but not inside a surrogate pair, because `encodeURIComponent` throws on half a pair. */
const cutTo = (text: string, limit: number) =>
  text.length > limit
    ? `${text
        .slice(0, limit - 1)
        .replace(/[\ud800-\udbff]$/, '')
        .trimEnd()}…`
    : text;

/** Ends the caption with the call to action and the name of the shop. */
function buildCopy(lines: (string | null | undefined | false)[], tone: Tone, names: Names, options: Options): GeneratedCopy {
  const { language = 'id', channel = 'instagram', shopName } = options;
  const cta = CTA_BY_TONE[language][tone];
  const url = options.url?.trim();
  const shop = shopName?.trim();
  // The closing lines come last and `cutTo` shortens from the end, so a caption over the limit
  // loses these first. The limit includes the ellipsis: with a limit of 10, a longer text keeps at
  // most 9 characters before it.
  const allLines = [...lines, url ? `${cta} 👉 ${url}` : cta, shop && `🛍️ ${shop}`].filter(Boolean);
  return {
    caption: cutTo(allLines.join(channel === 'whatsapp' ? '\n' : '\n\n'), channelMeta(channel).captionLimit),
    cta,
    hashtags: generateHashtags({ ...names, shopName, channel, language }),
  };
}

export function generateCaption(input: CaptionInput): GeneratedCopy {
  const { productName, promoLabel, language = 'id' } = input;
  const texts = TEXTS[language];
  const tone = toneOr(input.tone, 'friendly');
  // The first name that is not empty becomes the subject. It is trimmed here because its length
  // selects the opener below.
  const subject = (productName || promoLabel || input.shopName || texts.subject).trim();
  const promo = promoLabel?.trim();
  const price = num(input.price);
  // The remainder is 0, 1 or 2, so each tone needs at least three openers per language. The
  // subject 'Serum' has five letters and takes the opener at index 2. The promo line is left out
  // if it would repeat the subject, even in other capitals, and a price of 0 is left out too.
  const lines = [
    `${CAPTION_OPENERS[language][tone][subject.length % 3]} ${subject}`.trim(),
    promo && promo.toLowerCase() !== subject.toLowerCase() && `🎁 ${promo}`,
    price > 0 && `💰 ${texts.only} ${formatIdr(price)}`,
    input.description?.trim(),
  ];
  return buildCopy(lines, tone, { productName, promoLabel }, input);
}

const VARIANTS = [
  { label: 'A', tone: 'friendly' },
  { label: 'B', tone: 'urgent' },
  { label: 'C', tone: 'playful' },
] as const;

export type Variant = GeneratedCopy & { label: string; tone: Tone };

/**
 * The count is kept between two and the number of variants: 0 gives A and B, and 5 gives A, B and
 * C. The variants differ in tone alone, so `tone` is set after the input is spread.
 */
export const generateVariants = (input: Omit<CaptionInput, 'tone'>, count = 2): Variant[] =>
  VARIANTS.slice(0, Math.max(2, count)).map((variant) => ({ ...variant, ...generateCaption({ ...input, tone: variant.tone }) }));

/**
 * Type 2 is a percentage, with the maximum discount added unless it is 0. Type 1 is a fixed
 * amount. For any other type the figures are ignored and a general phrase is returned.
 */
export function couponDiscountText(coupon: Discount, language: AppLocale = 'id'): string {
  const texts = TEXTS[language];
  const amount = num(coupon.amount);
  const maxDiscount = num(coupon.max_amount);
  if (num(coupon.type) === 2)
    return `${texts.percentOff} ${percentText(amount, language)}${maxDiscount ? ` ${texts.upTo} ${formatIdr(maxDiscount)}` : ''}`;
  return num(coupon.type) === 1 ? `${texts.amountOff} ${formatIdr(amount)}` : texts.deal;
}

/**
 * Returns an empty string for a missing or unreadable date, so callers can drop the whole line
 * instead of showing a broken date.
 */
function longDate(value: Text | undefined, language: AppLocale, clockPattern = ''): string {
  const clock = readLocalClock(value);
  return clock ? formatClock(clock, TEXTS[language].date + clockPattern, language) : '';
}

export function buildCouponPromo(coupon: Coupon, options: Options = {}): GeneratedCopy {
  const { language = 'id' } = options;
  const texts = TEXTS[language];
  // The label is also passed on as `promoLabel`, so the hashtags are generated with the fallback
  // name if the coupon has none.
  const label = coupon.coupon_name?.trim() || texts.promo;
  const code = coupon.coupon_code?.trim();
  const until = longDate(coupon.expired_date_claim, language);
  const lines = [
    `🎁 PROMO: ${label}`,
    `${texts.get} ${couponDiscountText(coupon, language)}! 🔥`,
    coupon.terms,
    code && `${texts.code}: ${code}`,
    coupon.description?.trim(),
    until && `⏰ ${texts.until} ${until}`,
  ];
  return buildCopy(lines, toneOr(options.tone, 'urgent'), { promoLabel: label }, options);
}

/**
 * The tone is fixed as urgent, so `options.tone` has no effect here, unlike in a coupon promo. The
 * times of day are decided per date: a start without a colon shows the date alone, even if the end
 * shows a time. If just one date can be read, it stands without the dash.
 */
export function buildFlashSalePromo(sale: Sale, options: Options = {}): GeneratedCopy {
  const { language = 'id' } = options;
  const label = sale.flash_sale_name?.trim() || 'Flash Sale';
  // Add the time of day, because a sale can end in the middle of a day.
  const dates = [sale.start_date, sale.end_date]
    .map((date) => longDate(date, language, date?.includes(':') ? `, ${TIME_PATTERN[language]}` : ''))
    .filter(Boolean)
    .join(' - ');
  const lines = [
    `⚡ FLASH SALE: ${label}`,
    sale.description?.trim(),
    dates && `⏰ ${dates}`,
    `${CTA_BY_TONE[language].urgent} 🔥`,
  ];
  return buildCopy(lines, 'urgent', { promoLabel: label }, options);
}

import { buildPhotoBrief, buildVideoBrief } from './briefs';
import {
  buildCouponPromo,
  buildFlashSalePromo,
  type CaptionInput,
  couponDiscountText,
  generateCaption,
  generateVariants,
} from './captions';
import { generateHashtags } from './hashtags';

test.each<[CaptionInput, string]>([
  [{ productName: 'Kaos Polos' }, 'Kabar baik nih 😍 Kaos Polos\n\nYuk cek sekarang'],
  [{ channel: 'whatsapp', tone: 'unknown', price: 'abc' }, 'Kabar baik nih 😍 produk terbaru kami\nYuk cek sekarang'],
  [{ productName: 'kaos polos', promoLabel: 'KAOS POLOS', price: -5 }, 'Kabar baik nih 😍 kaos polos\n\nYuk cek sekarang'],
  [
    {
      productName: 'Tea',
      promoLabel: '2 for 1',
      price: '15000.00',
      url: ' a.id ',
      shopName: 'Melati',
      tone: 'formal',
      language: 'en',
    },
    'We proudly present Tea\n\n🎁 2 for 1\n\n💰 Only Rp\u00a015.000\n\nOrder now 👉 a.id\n\n🛍️ Melati',
  ],
])('the caption for %j is right', (input, caption) => expect(generateCaption(input).caption).toBe(caption));

test.each(['', 'x'])('a caption is cut to the limit of its channel, but never inside an emoji', (shift) => {
  const { caption } = generateCaption({ channel: 'whatsapp', description: shift + '🔥'.repeat(600) });
  expect([999, 1000]).toContain(caption.length);
  expect(caption.endsWith('🔥…')).toBe(true);
});

test.each([
  [
    { productName: 'kaos polos', promoLabel: 'Diskon 30%', channel: 'facebook' },
    '#KaosPolos #Diskon30 #facebookshop #marketplace',
  ],
  [{ keywords: 'café au lait,!!\npromo', channel: 'facebook' }, '#CaféAuLait #Promo #facebookshop #marketplace'],
  [
    { productName: 'Flash Sale', promoLabel: 'UMKM', channel: 'x' },
    '#FlashSale #UMKM #promo #diskon #belanjaonline #olshop #jualan #produklokal',
  ],
  [{ productName: 'Kaos', channel: 'whatsapp' }, ''],
])('the hashtags for %j are right', (input, tags) => expect(generateHashtags(input).join(' ')).toBe(tags));

test('an A/B test has two or three variants', () => {
  expect(generateVariants({}, 1).map(({ label }) => label)).toEqual(['A', 'B']);
  expect(generateVariants({}, 5).map(({ cta }) => cta)).toEqual([
    'Yuk cek sekarang',
    'Buruan sebelum kehabisan!',
    'Gaskeun checkout',
  ]);
});

test.each([
  [{ type: '2', amount: '10.00', max_amount: 50000 }, 'diskon 10% maks Rp\u00a050.000'],
  [{ type: 2, amount: 12.5, max_amount: '0.00' }, 'diskon 12,5%'],
  [{ type: 1, amount: '15000.00' }, 'potongan Rp\u00a015.000'],
  [{}, 'promo produk spesial'],
])('the offer %j is described correctly', (coupon, text) => expect(couponDiscountText(coupon)).toBe(text));

test('the text for an offer contains the code and the dates of the offer', () => {
  const coupon = { coupon_code: ' HEMAT ', type: 2, amount: 10, expired_date_claim: '2026-09-05', terms: 'Min. spend Rp75.000' };
  expect(buildCouponPromo(coupon, { language: 'en', channel: 'whatsapp' }).caption).toBe(
    "🎁 PROMO: Special Promo\nGet discount 10%! 🔥\nMin. spend Rp75.000\nUse code: HEMAT\n⏰ Valid until September 5, 2026\nHurry before it's gone!",
  );
  expect(buildFlashSalePromo({ start_date: 'soon', end_date: '2026-09-05T18:00:00Z' }, { channel: 'whatsapp' }).caption).toBe(
    '⚡ FLASH SALE: Flash Sale\n⏰ 6 September 2026, 01.00\nBuruan sebelum kehabisan! 🔥\nBuruan sebelum kehabisan!',
  );
});

test('a brief turns the key of its channel into words, and names the promotion if there is no product', () => {
  const input = { promo_label: 'Diskon', tone: 'urgent', channel: 'whatsapp_status' };
  expect(buildPhotoBrief(input).split('\n')[2]).toBe('Channel fit: Designed for Whatsapp Status feed consumption');
  expect(buildVideoBrief(input).split('\n')[1]).toBe('Opening hook: Open with urgency and a deadline around Diskon');
});

/*
 * Answers a request for marketing copy by joining fixed phrases with the names, price and link
 * from the body. Texts are Indonesian unless the language is "en", and nothing is stored.
 */
import { badRequest, bodyOf, type Domain, ok } from '../../shop';

const WORDS = {
  id: { here: 'sudah hadir', from: 'Mulai', cta: 'Pesan sekarang', hurry: 'Jangan sampai kehabisan!' },
  en: { here: 'is here', from: 'From', cta: 'Order now', hurry: "Don't miss it!" },
};

const HINTS: Record<string, string> = {
  instagram: 'Put the link in your bio and pin this post.',
  facebook: 'Post around lunch, with one clear photo.',
  tiktok: 'Show the product within the first three seconds.',
  whatsapp: 'Send it to customers who know you, and keep it short.',
};

/** Replaces the AI that writes marketing texts. The texts consist of a few fixed sentences. */
export const copyWriter: Domain = (shop) => {
  shop.api.post('/marketing/generate-copy', async (c) => {
    shop.caller(c);
    const body = await bodyOf(c);
    const words = WORDS[body.language === 'en' ? 'en' : 'id'];
    // The order matters: the first name present opens the headline, so a product goes before a
    // promo and a promo before the shop.
    const names = [body.product_name, body.promo_label, body.shop_name].filter(Boolean).map((name) => String(name).trim());
    if (names.length === 0) throw badRequest('Name a product, a promo or the shop');
    const headline = `${names[0]} ${words.here}`;
    // A missing, zero or unreadable price gives false, which the filter below drops from the
    // caption. A price of 12500 in Indonesian gives "Mulai Rp12.500."
    const price = Number(body.price) > 0 && `${words.from} Rp${Number(body.price).toLocaleString('id-ID')}.`;
    const lines = [`${headline} ✨`, body.description, price, body.tone === 'urgent' && words.hurry, body.target_url];
    // Hashtags keep just letters and digits, in any script: "Kopi Susu 1 L" becomes "#KopiSusu1L".
    // WhatsApp texts get none.
    return c.json(
      ok({
        headline,
        caption: lines.filter(Boolean).join('\n'),
        cta: words.cta,
        hashtags: body.channel === 'whatsapp' ? [] : [...names.map((name) => `#${name.replace(/[^\p{L}\p{N}]/gu, '')}`), '#umkm'],
        channel_hint: HINTS[String(body.channel)] ?? 'Add a photo and a tracked link.',
      }),
    );
  });
};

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

/** Replaces the AI that writes marketing texts. It uses a few fixed sentences. */
export const copyWriter: Domain = (shop) => {
  shop.api.post('/marketing/generate-copy', async (c) => {
    shop.caller(c);
    const asked = await bodyOf(c);
    const words = WORDS[asked.language === 'en' ? 'en' : 'id'];
    const names = [asked.product_name, asked.promo_label, asked.shop_name].filter(Boolean).map((name) => String(name).trim());
    if (names.length === 0) throw badRequest('Name a product, a promo or the shop');
    const headline = `${names[0]} ${words.here}`;
    const price = Number(asked.price) > 0 && `${words.from} Rp${Number(asked.price).toLocaleString('id-ID')}.`;
    const lines = [`${headline} ✨`, asked.description, price, asked.tone === 'urgent' && words.hurry, asked.target_url];
    return c.json(
      ok({
        headline,
        caption: lines.filter(Boolean).join('\n'),
        cta: words.cta,
        hashtags:
          asked.channel === 'whatsapp' ? [] : [...names.map((name) => `#${name.replace(/[^\p{L}\p{N}]/gu, '')}`), '#umkm'],
        channel_hint: HINTS[String(asked.channel)] ?? 'Add a photo and a tracked link.',
      }),
    );
  });
};

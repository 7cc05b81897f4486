/*
 * Fills the shops listed in WRITING_SHOPS with sample texts, then registers the resources that
 * serve them. The samples point at media, products and product categories of the shop, so these
 * must already be in the store when this domain is set up.
 */
import { ARTICLES, FAQS } from '../../data/articles';
import { hoursAgo } from '../../data/times';
import { resource } from '../../resource';
import type { Domain } from '../../shop';
import { one, type Store } from '../../store';

const WRITING_SHOPS = [1, 2];

function addSamples(store: Store, shop_id: number) {
  const ofShop = (table: string) => store.where(table, 'shop_id', shop_id);
  // Takes the file of the shop's media row at position n. The samples use 0 to 4, so a writing
  // shop needs at least five media rows.
  const picture = (n: number) => ofShop('media')[n].file_key;

  for (const [question, answer, topic] of FAQS) store.add('faqs', { shop_id, question, answer, topic, is_shown: 1 });

  const posts = Object.entries(ARTICLES).flatMap(([category_name, articles]) => {
    const category = store.add('blog-categories', { shop_id, category_name });
    return articles.map(([title, article]) => ({ shop_id, title, article, blog_category_id: category.id }));
  });
  // Posts lie nine days apart: the first is (0 * 9 + 2) = 2 days old, the second 11 days. Only the
  // first three get a picture.
  for (const [n, post] of posts.entries())
    store.add('blogs', { ...post, date: hoursAgo((n * 9 + 2) * 24).slice(0, 10), image_url: n < 3 ? picture(n) : null });

  // The last banner links to a blog post, so the posts must be added first.
  const banners = [
    { title: 'Promo gajian', type: 'PRODUCT', type_id: ofShop('products')[0].id, image_url: picture(3), is_splash: 1 },
    { title: 'Pilihan minggu ini', type: 'PRODUCT_CATEGORY', type_id: ofShop('product-categories')[0].id, image_url: picture(4) },
    { title: 'Tips menyimpan kopi', type: 'BLOG', type_id: ofShop('blogs')[0].id, image_url: null },
  ];
  // The banner's own values are spread last, so is_splash: 1 wins over the default 0.
  for (const [n, banner] of banners.entries()) store.add('banner', { shop_id, order: n + 1, is_splash: 0, ...banner });
}

/** The texts of the online store: banners, blog, and questions with answers. */
export const articles: Domain = (shop) => {
  for (const id of WRITING_SHOPS) addSamples(shop.store, id);
  resource(shop, 'faqs', { search: ['question'] });
  resource(shop, 'blog-categories');
  resource(shop, 'blogs', { links: { blog_categories: one('blog-categories', 'blog_category_id') } });
  resource(shop, 'banner');
};

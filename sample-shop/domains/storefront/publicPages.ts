import { bodyOf, type Domain, ok } from '../../shop';
import { many, one, type Row } from '../../store';

/** This shop has no page of links, so that the home page of its dashboard still shows the card "Set up your shop". */
const SHOP_WITHOUT_LINKS = 'anggrek';

/** A shop's page of links, and the file with its catalogue. */
export const publicPages: Domain = (shop) => {
  const { api, store } = shop;
  store.link('shops', { shop_links: many('shop-links', 'shop_id'), shop_catalog: one('shop-catalogs', 'shop_catalog_id') });
  for (const { id, shop_username, shop_name, shop_bio, shop_phone } of store.rows('shops'))
    if (shop_username !== SHOP_WITHOUT_LINKS)
      store.add('shop-links', { shop_id: id, title: shop_name, sub_title: shop_bio, whatsapp_link: shop_phone });

  function overwrite(table: string, shopRow: Row, sent: Record<string, unknown>): Row {
    const [row] = store.where(table, 'shop_id', shopRow.id);
    const values = { ...sent, id: undefined, shop_id: shopRow.id };
    return row ? store.change(row, values) : store.add(table, values);
  }

  api.post('/shop-links', async (c) => c.json(ok(overwrite('shop-links', shop.caller(c).shop, await bodyOf(c)))));

  api.post('/shop-catalogs', async (c) => {
    const { shop: shopRow } = shop.caller(c);
    const { title, file } = await bodyOf(c);
    const catalog = overwrite('shop-catalogs', shopRow, {
      title,
      file,
      file_url: file ? new URL(`/media/${file}`, c.req.url).href : null,
    });
    store.change(shopRow, { shop_catalog_id: catalog.id });
    return c.json(ok(catalog));
  });
};

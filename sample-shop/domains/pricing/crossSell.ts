/*
 * Manages the related products of a shop: links picked by hand, suggestions calculated from past
 * sales, display settings and performance figures. The links of a product are one list in one row,
 * and each edit builds a new list and passes it to `keep`, which checks and stores it. Suggestions
 * come from the latest stored run of `boughtTogether`, so they stay the same until a refresh adds
 * another run. `stateOf` joins links and suggestions with current product data for the response.
 * Sample links and daily figures are written when the domain is set up.
 */
import type { Context } from 'hono';
import { mainImage } from '@/lib/links/mainImage';
import { rowsOf, textOf } from '@/lib/net/responseBody';
import { listedPrices } from '../../books/prices';
import { tracksStock } from '../../books/stockLevels';
import { bodyOf, CREW, type Domain, invalid, ok } from '../../shop';
import type { Row, Store } from '../../store';
import { boughtTogether, PLACEMENTS, performanceOf, WINDOW_DAYS } from './crossSellFigures';

/**
 * One entry in the `links` list of a product. Names and prices are not stored with it; `summaryOf`
 * looks them up for each response.
 */
type Link = { related_product_id: number; type: string; label: string | null };

const MAX_LINKS = 20;
const MAX_LABEL = 40;
/**
 * Both ends are allowed.
 */
const ITEMS_RANGE = [1, 12];
/**
 * The order matters, because `SAMPLE_LINKS` refers to these types by index.
 */
const TYPES = ['FREQUENTLY_BOUGHT_TOGETHER', 'COMPLETE_THE_LOOK', 'UPSELL'];
/**
 * These are the defaults of a new settings row and also the list of switch names that an update
 * accepts.
 */
const SWITCHES = {
  enabled: true,
  show_on_product: true,
  show_on_cart: true,
  show_on_checkout: false,
  use_auto: true,
  use_category_fallback: false,
};

/**
 * The number is an index into `TYPES`, so 2 means UPSELL. The names have to match `product_name`
 * exactly, because `writeSamples` finds the products by them.
 */
const SAMPLE_LINKS: Record<string, [name: string, type: number, label?: string][]> = {
  'Kopi Bubuk 250 g': [
    ['Gula Pasir 1 kg', 0, 'Teman ngopi'],
    ['Gula Aren Bubuk 250 g', 1],
  ],
  'Minyak Goreng 1 L': [
    ['Minyak Goreng 2 L', 2, 'Lebih hemat'],
    ['Tepung Terigu 1 kg', 0],
  ],
  'Mi Goreng Instan': [['Telur Ayam 1 kg', 0]],
};

/**
 * The products must already be in the store: a name without a match makes this throw.
 */
function writeSamples(store: Store) {
  const named = (name: string) => store.where('products', 'product_name', name)[0];
  for (const [name, related] of Object.entries(SAMPLE_LINKS)) {
    const { id: product_id, shop_id } = named(name);
    const links = related.map(([other, type, label = null]) => ({
      related_product_id: named(other).id,
      type: TYPES[type],
      label,
    }));
    store.add('cross-sell-links', { shop_id, product_id, links });
    // The figures depend only on the product id and the day, so they are the same for the same
    // ids. For id 12 the days are 2, 7, 12 and so on up to 87; day 7 has (12 + 7) % 3 = 1 order, 2
    // adds and 6 + 84 % 9 = 9 clicks. Clicks stay above adds, and adds above orders. The position
    // of a link selects its placement, so a sample product can have at most three links.
    for (const [i, { related_product_id: id }] of links.entries())
      for (let daysAgo = id % 5; daysAgo < 90; daysAgo += 5) {
        const orders = (id + daysAgo) % 3;
        const figures = {
          clicks: 6 + ((id * daysAgo) % 9),
          adds: orders + 1,
          orders,
          revenue: orders * store.find('products', id)!.price,
        };
        store.add('cross-sell-days', { shop_id, product_id: id, placement: PLACEMENTS[i], daysAgo, ...figures });
      }
  }
}

/** The products that the storefront suggests together with another product. */
export const crossSell: Domain = (shop) => {
  const { api, store } = shop;
  writeSamples(store);

  const shopOf = (c: Context) => shop.callerBut(c, CREW).shop;
  const requestedProduct = (c: Context) => shop.rowFor(shopOf(c), 'products', c.req.param('id'));
  const linksOf = (product: Row): Link[] => store.where('cross-sell-links', 'product_id', product.id)[0]?.links ?? [];
  // The first read creates the row with the defaults, so even a GET can write to the store.
  const settingsOf = ({ id: shop_id }: Row) =>
    store.where('cross-sell-settings', 'shop_id', shop_id)[0] ??
    store.add('cross-sell-settings', { shop_id, ...SWITCHES, max_items: 4 });
  const settingsResponse = (shopRow: Row) => ok(settingsOf(shopRow), { meta: { max_items_range: ITEMS_RANGE } });

  // Adds a new run and keeps the earlier ones. `lastRunOf` relies on the newest run being the last
  // row.
  const compute = (shopRow: Row) => store.add('cross-sell-runs', { shop_id: shopRow.id, ...boughtTogether(store, shopRow) });
  /** In a shop with sample links, the suggestions are calculated when they are first needed. */
  const lastRunOf = (shopRow: Row): Row | undefined =>
    store.where('cross-sell-runs', 'shop_id', shopRow.id).at(-1) ??
    (store.where('cross-sell-days', 'shop_id', shopRow.id).length > 0 ? compute(shopRow) : undefined);

  // The product must exist, but it may be deleted: a link can outlive its product, and the
  // `deleted` flag reports that. In a shop without stock tracking the product counts as available
  // whatever its `stock` says.
  function summaryOf(shopRow: Row, id: number) {
    const product = store.find('products', id)!;
    const { product_name, price, status, stock, deleted_at } = product;
    return {
      ...{ id, product_name, price, status, deleted: !!deleted_at, is_available: !tracksStock(shopRow) || stock > 0 },
      effective_price: listedPrices(store, product).effective_price,
      main_image:
        mainImage(store.related('products', product, 'product_images')!.rows as (Row & { is_main: number })[])?.image_url ?? null,
    };
  }

  function stateOf(shopRow: Row, product: Row) {
    const run = lastRunOf(shopRow);
    const links = linksOf(product);
    const withProduct = <Related extends { related_product_id: number }>(row: Related) => ({
      ...row,
      product: summaryOf(shopRow, row.related_product_id),
    });
    // Pairs are stored in both directions, so matching `product_id` alone finds every partner.
    // They are already sorted by frequency, which makes the first five the strongest. Deleted
    // products are removed before the cut, so that they don't use up places; a run can be older
    // than the deletion.
    const suggestions = ((run?.pairs ?? []) as ReturnType<typeof boughtTogether>['pairs'])
      .filter((pair) => pair.product_id === product.id && !store.find('products', pair.related_product_id)!.deleted_at)
      .slice(0, 5)
      .map((pair) => ({
        ...withProduct(pair),
        is_linked: links.some((link) => link.related_product_id === pair.related_product_id),
      }));
    const meta = { max_links: MAX_LINKS, computed_at: run?.created_at ?? null, window_days: WINDOW_DAYS };
    return ok({ product: summaryOf(shopRow, product.id), links: links.map(withProduct), suggestions }, { meta });
  }

  function checked(product: Row, { related_product_id, type, label }: Partial<Link>): Link {
    const related = store.find('products', related_product_id);
    if (!related || related.deleted_at || related.shop_id !== product.shop_id) throw invalid('Produk terkait tidak ditemukan');
    // This compares row objects, so it depends on `store.find` and the lookup of `product`
    // returning the same object for one id.
    if (related === product) throw invalid('Produk tidak bisa dikaitkan dengan dirinya sendiri');
    if (!type || !TYPES.includes(type)) throw invalid('Jenis tidak dikenal');
    if (textOf(label).length > MAX_LABEL) throw invalid(`Label paling panjang ${MAX_LABEL} karakter`);
    // The link is built from the checked fields, so extra fields in the request are not stored. An
    // empty label becomes null.
    return { related_product_id: related.id, type, label: textOf(label) || null };
  }

  // The common end of the three link edits. It judges the complete new list: 20 links pass and 21
  // do not, and the ids 4, 7, 4 are refused because their set has only 2 members. Both checks come
  // before the write, so a refused list leaves the old one in place.
  function keep(c: Context, product: Row, links: Link[]) {
    if (links.length > MAX_LINKS) throw invalid(`Paling banyak ${MAX_LINKS} produk terkait`);
    if (new Set(links.map((link) => link.related_product_id)).size < links.length) throw invalid('Produk ini sudah dikaitkan');
    const { id: product_id, shop_id } = product;
    store.change(
      store.where('cross-sell-links', 'product_id', product_id)[0] ?? store.add('cross-sell-links', { shop_id, product_id }),
      { links },
    );
    return c.json(stateOf(shopOf(c), product));
  }

  api.get('/cross-sell/settings', (c) => c.json(settingsResponse(shopOf(c))));
  api.put('/cross-sell/settings', async (c) => {
    const shopRow = shopOf(c);
    // If `max_items` is left out, the stored value is used and passes through the same check.
    const { max_items = settingsOf(shopRow).max_items, ...body } = await bodyOf(c);
    const [min, max] = ITEMS_RANGE;
    if (!Number.isInteger(max_items) || Number(max_items) < min || Number(max_items) > max)
      throw invalid(`Jumlah harus dari ${min} sampai ${max}`);
    // Switches that are missing from the body keep their value, and unknown names are ignored.
    const switches = Object.keys(SWITCHES)
      .filter((name) => name in body)
      .map((name) => [name, Boolean(body[name])]);
    store.change(settingsOf(shopRow), { ...Object.fromEntries(switches), max_items });
    return c.json(settingsResponse(shopRow));
  });

  api.get('/cross-sell/products', (c) => {
    const shopRow = shopOf(c);
    const [page, limit] = [Number(c.req.query('page')) || 1, Number(c.req.query('limit')) || 20];
    // Removing the last link leaves a row with an empty list, so such rows are filtered out here.
    const rows = store
      .where('cross-sell-links', 'shop_id', shopRow.id)
      .map(({ product_id, links }) => ({ ...summaryOf(shopRow, product_id), product_id, link_count: links.length }))
      .filter((row) => row.link_count > 0 && !row.deleted);
    const run = lastRunOf(shopRow);
    // A run holds each pair in both directions, so 14 entries are 7 pairs.
    const meta = { total: rows.length, limit, computed_at: run?.created_at ?? null, pairs_total: (run?.pairs.length ?? 0) / 2 };
    return c.json(ok(rows.slice((page - 1) * limit, page * limit), { meta }));
  });

  api.get('/cross-sell/products/:id', (c) => c.json(stateOf(shopOf(c), requestedProduct(c))));
  api.put('/cross-sell/products/:id/links', async (c) => {
    const product = requestedProduct(c);
    const { links } = await bodyOf(c);
    // Each link is checked before `keep` runs, so one bad link refuses the whole replacement.
    return keep(
      c,
      product,
      rowsOf(links as Link[]).map((link) => checked(product, link)),
    );
  });
  api.post('/cross-sell/products/:id/links', async (c) => {
    const product = requestedProduct(c);
    const link = checked(product, await bodyOf(c));
    return keep(c, product, [...linksOf(product), link]);
  });
  // Removing a product that is not linked is no error and returns the unchanged state.
  api.delete('/cross-sell/products/:id/links/:related', (c) => {
    const product = requestedProduct(c);
    return keep(
      c,
      product,
      linksOf(product).filter((link) => link.related_product_id !== Number(c.req.param('related'))),
    );
  });

  api.get('/cross-sell/performance', (c) => {
    const { data, meta } = performanceOf(store, shopOf(c), Number(c.req.query('days')) || 30);
    return c.json(ok(data, { meta }));
  });
  api.post('/cross-sell/auto/refresh', (c) => {
    const { pairs, total_orders } = compute(shopOf(c));
    return c.json(ok({ pairs: pairs.length / 2, total_orders }));
  });
};

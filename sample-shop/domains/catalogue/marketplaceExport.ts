/*
 * Turns a shop's products into table rows for a chosen marketplace. Both routes call `exportOf`,
 * which selects the products and collects rows and warnings. The preview returns the counts, the
 * warnings and the fields the seller must fill in, and the other route writes the rows as CSV.
 * Warnings do not stop the export or remove a row.
 */
import type { Context } from 'hono';
import { buildCsv, type CsvColumn, safeCell } from '@/lib/text/csv';
import { type Domain, ok, uncoded } from '../../shop';
import type { Row } from '../../store';

type Line = { product: Row; variant?: Row; image?: string };

const MARKETPLACES: Record<string, { shortestName: number; seller_fills: string[]; titles: string[] }> = {
  shopee: {
    shortestName: 10,
    seller_fills: ['Kategori', 'Ukuran paket', 'Jasa kirim'],
    titles: ['Nama Produk', 'Deskripsi Produk', 'Nama Variasi', 'Kode Variasi', 'Harga', 'Stok', 'Berat', 'Foto Sampul'],
  },
  tokopedia: {
    shortestName: 25,
    seller_fills: ['Kategori', 'Merek', 'Ukuran paket'],
    titles: ['Nama produk', 'Deskripsi', 'Varian', 'SKU penjual', 'Harga ritel', 'Kuantitas', 'Berat paket', 'Gambar utama'],
  },
};

/**
 * The order must match every `titles` list above, because titles and cells are paired by position.
 * SKU, price and stock come from the variant if there is one, even when its value is empty; only
 * the weight then falls back to the product.
 */
const CELLS: CsvColumn<Line>[1][] = [
  ({ product }) => safeCell(product.product_name),
  ({ product }) => safeCell(product.description),
  ({ variant }) => safeCell(variant?.product_variant_name),
  ({ product, variant = product }) => safeCell(variant.sku),
  ({ product, variant = product }) => variant.price,
  ({ product, variant = product }) => variant.stock,
  ({ product, variant }) => variant?.weight ?? product.weight,
  ({ image }) => safeCell(image),
];

/** Exports the products as a table for a marketplace, with a row for each product or variant. */
export const marketplaceExport: Domain = (shop) => {
  const { api, store } = shop;

  function exportOf(c: Context) {
    const { shop: shopRow } = shop.caller(c);
    const { marketplace, ids, search = '', status } = c.req.query();
    // `hasOwn` also refuses inherited names such as "toString", which a plain lookup would find.
    if (!Object.hasOwn(MARKETPLACES, marketplace)) throw uncoded('Marketplace tidak dikenal');
    const layout = MARKETPLACES[marketplace];
    // An empty search matches every row that has at least one of these texts. The status test
    // excludes only the opposite state, so a missing or unknown status filters nothing.
    const matches = (row: Row) =>
      [row.product_name, row.sku, store.find('sellers', row.seller_id)?.display_name].some((text) =>
        text?.toLowerCase().includes(search.toLowerCase()),
      ) && status !== (row.status ? 'inactive' : 'active');
    // Sent ids replace the search and the status filter. Ingredients are left out in both cases.
    const products = store
      .live('products', 'shop_id', shopRow.id)
      .filter((row) => !row.is_ingredient && (ids ? ids.split(',').includes(String(row.id)) : matches(row)));

    const warnings: { code: string; product_id: number }[] = [];
    const lines = products.flatMap((product): Line[] => {
      const key = store.live('product-images', 'product_id', product.id)[0]?.url;
      // The marketplace downloads the picture, so it needs the whole address.
      const image = key && new URL(key, new URL('/media/', c.req.url)).href;
      const active = store.live('product-variants', 'product_id', product.id).filter((row) => row.is_active);
      const made = active.filter((row) => row.is_matrix);
      // Each finding becomes its own warning, so one product can appear several times in the list.
      const findings = {
        NO_IMAGE: !image,
        NAME_TOO_SHORT: product.product_name.length < layout.shortestName,
        DESCRIPTION_SHORT: String(product.description ?? '').length < 20,
        AXES_MERGED: made[0]?.option_values.length > 2,
        LEGACY_VARIANT_SKIPPED: made.length > 0 && made.length < active.length,
      };
      for (const [code, found] of Object.entries(findings)) if (found) warnings.push({ code, product_id: product.id });
      // Variants made from options take precedence over older ones. With three active variants,
      // two of them from options, the export has two rows and warns about the third. A product
      // without active variants gets one row of its own.
      const variants = made.length > 0 ? made : active;
      return variants.length > 0 ? variants.map((variant) => ({ product, variant, image })) : [{ product, image }];
    });
    return { layout, products, warnings, lines };
  }

  api.get('/marketplace-export/products/preview', (c) => {
    const { layout, products, warnings, lines } = exportOf(c);
    return c.json(ok({ products: products.length, rows: lines.length, warnings, seller_fills: layout.seller_fills }));
  });
  api.get('/marketplace-export/products', (c) => {
    const { layout, lines } = exportOf(c);
    const columns = layout.titles.map((title, i): CsvColumn<Line> => [title, CELLS[i]]);
    return c.body(buildCsv(columns, lines), 200, { 'Content-Type': 'text/csv; charset=utf-8' });
  });
};

/*
 * Works out label jobs for a shop and gives products their missing barcodes. Preview and render
 * data both pass through `workOut`, which resolves the requested items and sorts them into
 * printable, skipped and blocking ones. The preview reports what blocks a job, while the render
 * route refuses the job for it. Assigned barcodes go into the store, so later jobs find them
 * there.
 */
import type { Context } from 'hono';
import { guessSymbology } from '@/lib/barcode/bars';
import { isCode128Text, isPrintableAscii } from '@/lib/barcode/code128';
import { isValidEan, looksLikeEan } from '@/lib/barcode/ean';
import { capacityOf, isSheet } from '@/lib/labels/layout';
import { DEFAULT_TEMPLATE, type LabelJobRequest, type LabelTemplate, MAX_LABELS } from '@/lib/labels/records';
import { rowsOf } from '@/lib/net/responseBody';
import { groupedThousands } from '@/lib/numbers/money';
import { sumOf } from '@/lib/numbers/number';
import { listedPrices } from '../../books/prices';
import { LABEL_TEMPLATES } from '../../data/labelTemplates';
import { bodyOf, CREW, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row } from '../../store';
import { barcodeOf, variantBarcodeOf } from './catalog';

type Job = Partial<LabelJobRequest>;

/** Products without a barcode (null), and a product whose barcode has a wrong check digit. */
const ODD_BARCODES = { 'Kue Nastar Bu Sari': null, 'Telur Ayam 1 kg': null, 'Permen Jahe Isi 20': '8991234567890' };
/**
 * Limits only requests with `all_missing`. The answer counts the rest, so the caller can send the
 * request again.
 */
const ASSIGNED_AT_ONCE = 200;

const BLOCKS: Record<string, string> = {
  VARIANT_REQUIRED: 'Pilih varian untuk produk yang punya varian',
  BARCODE_MISSING: 'Ada barang tanpa barcode',
  BARCODE_INVALID: 'Ada barcode yang tidak sah',
};

/**
 * The first failing check decides the status. A value that does not look like an EAN skips the
 * check-digit test.
 */
function statusOf(value: string | null) {
  if (!value) return 'MISSING';
  if (!isPrintableAscii(value)) return 'INVALID_CHARS';
  if (!isCode128Text(value)) return 'TOO_LONG';
  return looksLikeEan(value) && !isValidEan(value) ? 'INVALID_CHECK_DIGIT' : 'OK';
}

/** Returns the barcode of an item after applying the job's rules for missing and invalid barcodes. */
function barcodeFor(stored: string | null, sku: string | null, job: Job) {
  // The SKU replaces only an absent barcode. If the SKU is empty or does not fit Code 128, the
  // item continues below and gets the status MISSING.
  if (!stored && job.on_missing_barcode === 'sku' && sku && isCode128Text(sku))
    return { value: sku, symbology: 'CODE128', status: 'OK', forced_code128: false };
  const status = statusOf(stored);
  const mistyped = status === 'INVALID_CHECK_DIGIT';
  // A wrong check digit still gets an EAN name, taken from the length: "8991234567890" has 13
  // digits and gives EAN13.
  const symbology = mistyped ? `EAN${stored?.length}` : guessSymbology(stored ?? '');
  // The status stays INVALID_CHECK_DIGIT even when Code 128 is forced, so callers must look at
  // both fields. Unprintable or too long values cannot be forced.
  return { value: stored, symbology, status, forced_code128: mistyped && job.on_invalid_barcode === 'code128' };
}

/**
 * Each cell holds an index into `items`, or null for a position that stays empty. With a capacity
 * of 10, a start of 3 and one item with 9 copies, there are 2 + 9 = 11 cells, which gives a full
 * page and a second page with one cell.
 */
function pagesOf(template: LabelTemplate, items: { copies: number }[], start = 1) {
  const capacity = capacityOf(template);
  // The start is kept between 1 and the capacity, so the empty positions never fill the whole
  // first page. A missing or unreadable start counts as 1.
  const free = Array<null>(Math.min(Math.max(Math.floor(start) || 1, 1), capacity) - 1).fill(null);
  const cells = [...free, ...items.flatMap(({ copies }, index) => Array<number>(copies).fill(index))];
  // Without items there are no pages, even if the start position leaves empty cells.
  const length = items.length > 0 ? Math.ceil(cells.length / capacity) : 0;
  return Array.from({ length }, (_, page) => cells.slice(page * capacity, (page + 1) * capacity));
}

/** Returns what a job would print, which items it skips, and what prevents the job. */
function workOut(shop: Shop, shopRow: Row, job: Job) {
  const template = LABEL_TEMPLATES.find(({ id }) => id === (job.template ?? DEFAULT_TEMPLATE));
  if (!template) throw new Refusal(404, 'NOT_FOUND', 'Template tidak ditemukan');
  // Copies are rounded down and are at least 1: 2.7 becomes 2, and 0, -3 or a missing number
  // becomes 1.
  const asked = rowsOf(job.items).map((item) => ({ ...item, copies: Math.max(Math.floor(item.copies) || 1, 1) }));
  const requested = sumOf(asked, ({ copies }) => copies);
  // The limit is checked before products are looked up, so copies of items that would later be
  // skipped count too.
  if (requested > MAX_LABELS)
    throw new Refusal(422, 'LABEL_LIMIT_EXCEEDED', 'Terlalu banyak label', { max: MAX_LABELS, requested });

  const items: (Record<string, unknown> & { copies: number })[] = [];
  const blocking: { code: string; reason?: string; product_id: number }[] = [];
  const skipped: object[] = [];
  for (const { product_id, product_variant_id = null, copies, expiry_text = null } of asked) {
    const product = shop.rowFor(shopRow, 'products', product_id);
    const variants = shop.store.live('product-variants', 'product_id', product.id);
    const variant = variants.find(({ id }) => id === product_variant_id);
    // The search covers only variants of this product, so the id of another product's variant is
    // refused here.
    if (product_variant_id && !variant) throw new Refusal(404, 'NOT_FOUND', 'Varian tidak ditemukan');
    // A choice is required only while the product has an active variant. If all its variants are
    // inactive, the label is made for the product itself.
    if (!variant && variants.some(({ is_active }) => is_active)) {
      blocking.push({ code: 'VARIANT_REQUIRED', product_id });
      continue;
    }

    const sku = variant?.sku || product.sku || null;
    // The variant's own barcode comes first. A variant without one uses the barcode of its
    // product.
    const barcode = barcodeFor(variant?.barcode || product.barcode || null, sku, job);
    if (barcode.status !== 'OK' && !barcode.forced_code128) {
      const missing = barcode.status === 'MISSING';
      // Skipping has to be requested separately for missing and for invalid barcodes. Any other
      // unresolved problem blocks the job.
      if ((missing ? job.on_missing_barcode : job.on_invalid_barcode) === 'skip') {
        skipped.push({ product_id, product_variant_id, reason: barcode.status });
        continue;
      }
      blocking.push({ code: missing ? 'BARCODE_MISSING' : 'BARCODE_INVALID', reason: barcode.status, product_id });
    }

    const price = listedPrices(shop.store, product, variant).effective_price;
    // `index` is the position among the printable items, not among the requested ones. It matches
    // the numbers in the cells of `pagesOf`, because skipped items leave no gap.
    items.push({
      index: items.length,
      product_id,
      product_variant_id,
      name: product.product_name,
      variant_name: variant?.product_variant_name ?? null,
      sku,
      barcode,
      price,
      price_display: `Rp ${groupedThousands(price)}`,
      unit: product.ingredient_unit ?? null,
      expiry_text,
      note: null,
      copies,
    });
  }
  // Pages exist only for sheet templates. Without them, the preview counts one page for each
  // label.
  const pages = isSheet(template) ? pagesOf(template, items, job.start_position) : undefined;
  return { template, items, pages, blocking, skipped };
}

/** The label service for dashboard and till. */
export const labels: Domain = (shop) => {
  const { api, store } = shop;
  for (const [name, barcode] of Object.entries(ODD_BARCODES))
    for (const product of store.where('products', 'product_name', name)) store.change(product, { barcode });

  const shopOf = (c: Context, barred = ['KITCHEN']) => shop.callerBut(c, barred).shop;

  api.get('/labels/templates', (c) => {
    // Called only for its role check; the result is not needed.
    shopOf(c);
    return c.json(ok(LABEL_TEMPLATES));
  });

  api.post('/labels/preview', async (c) => {
    const shopRow = shopOf(c);
    const { pages, ...result } = workOut(shop, shopRow, await bodyOf(c));
    const total_labels = sumOf(result.items, ({ copies }) => copies);
    const can_render = result.blocking.length === 0 && total_labels > 0;
    return c.json(
      ok({ ...result, shop: { name: shopRow.shop_name }, total_labels, page_count: pages?.length ?? total_labels, can_render }),
    );
  });

  api.post('/labels/render-data', async (c) => {
    const shopRow = shopOf(c);
    const job: Job = await bodyOf(c);
    const { template, items, pages, blocking } = workOut(shop, shopRow, job);
    // The first blocking item determines the code and the message, and the details carry the whole
    // list.
    if (blocking.length > 0) throw new Refusal(422, blocking[0].code, BLOCKS[blocking[0].code], { blocking });
    if (items.length === 0) throw new Refusal(422, 'NOTHING_TO_RENDER', 'Tidak ada label untuk dicetak');
    const name = { name: shopRow.shop_name, show_shop_name: job.show_shop_name === true };
    // The price is shown unless the job sends false, whereas the shop name is shown only if it
    // sends true.
    return c.json(ok({ template, items, pages, shop: name, show_price: job.show_price !== false }));
  });

  api.post('/labels/assign-barcodes', async (c) => {
    const shopRow = shopOf(c, CREW);
    const { all_missing, product_ids, product_variant_ids } = await bodyOf(c);
    // Returns all rows without a barcode, not just the wanted ones, because `remaining_missing`
    // also counts those that were not asked for.
    const lacking = (table: string, ids: unknown, codeOf: (id: number) => string) =>
      store
        .where(table, 'shop_id', shopRow.id)
        .filter((row) => !row.barcode && !row.deleted_at)
        .map((row) => ({ row, barcode: codeOf(row.id), wanted: all_missing || (Array.isArray(ids) && ids.includes(row.id)) }));
    const missing = [
      ...lacking('products', product_ids, barcodeOf),
      ...lacking('product-variants', product_variant_ids, variantBarcodeOf),
    ];
    // With 250 missing barcodes and `all_missing`, 200 are assigned and 50 remain. A request with
    // ids has no limit, since an undefined end keeps the whole list.
    const batch = missing.filter(({ wanted }) => wanted).slice(0, all_missing ? ASSIGNED_AT_ONCE : undefined);
    for (const { row, barcode } of batch) store.change(row, { barcode });
    return c.json(ok({ assigned_count: batch.length, remaining_missing: missing.length - batch.length }));
  });
};

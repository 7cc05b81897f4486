import { storedRecord } from '@/core/api/storedRecord';
import { type BookingCalendar, fetchCalendars } from '@/features/bookings/calendars/api';
import {
  passKindOf,
  passTermsFromProduct,
  passTermsPayload,
  validatePassTerms,
} from '@/features/catalogue/products/passPlan/passTerms';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { rowsOf } from '@/lib/net/responseBody';
import { figureText, num } from '@/lib/numbers/number';
import { discountFields } from '@/lib/sale/discount';
import { isSwitchedOn } from '@/lib/shop/shopModules';
import { createProduct, fetchProductDetail, PRODUCTS_STALE, updateProduct } from '../api';
import type { ProductInput } from '../productPayload';
import type { ProductRecord } from '../productRecord';
import type { ProductFacts } from '../useProductFacts';

const CALENDAR_KINDS = ['PRODUCT', 'GLOBAL', 'SELLER', 'CUSTOM'];

const idsOf = (ids: unknown[]) => ids.map(Number).filter(Boolean);

/** Returns an empty text if the number is not set, because 0 is a valid value. */
function optionalText(value: unknown): string | undefined {
  // If the record lacks the field, a save must not send the field.
  if (value === undefined) return undefined;
  return value === null || value === '' || !Number.isFinite(Number(value)) ? '' : String(Math.max(0, Math.round(Number(value))));
}

function calendarOf(calendarId: unknown, calendars: readonly BookingCalendar[]) {
  const id = Number(calendarId);
  const type = String(calendars.find((calendar) => id && Number(calendar.id) === id)?.type).toUpperCase();
  return { calendar_type: CALENDAR_KINDS.includes(type) ? type : 'PRODUCT', calendar_id: type === 'CUSTOM' ? id : null };
}

const NEW_PRODUCT = { status: 1, cost_price: null, reorder_point: null, service_mode: null };

export const productForm = (product: Partial<ProductRecord> = NEW_PRODUCT, calendars: readonly BookingCalendar[] = []) => ({
  id: product.id,
  product_name: product.product_name ?? '',
  product_category_id: product.product_category_id ?? null,
  seller_id: product.seller_id ?? null,
  stock: figureText(product.stock),
  stock_read: figureText(product.stock),
  weight: figureText(product.weight),
  // Leave the price empty if it is missing. With a price of 0, the till would sell the product for nothing.
  price: product.price == null ? '' : String(num(product.price)),
  discount_price: figureText(product.discount_price),
  discount_value: figureText(product.discount_value),
  discount_percent: figureText(product.discount_percent),
  grosir_min_qty: figureText(product.grosir_min_qty),
  grosir_price: figureText(product.grosir_price),
  cost_price: optionalText(product.cost_price),
  reorder_point: optionalText(product.reorder_point),
  is_discount: isSwitchedOn(product.is_discount),
  is_grosir: isSwitchedOn(product.is_grosir),
  is_recommended: isSwitchedOn(product.is_recommended),
  is_promoted: isSwitchedOn(product.is_promoted),
  description: product.description ?? '',
  notes: product.notes ?? '',
  sku: product.sku ?? '',
  barcode: product.barcode ?? '',
  status: num(product.status),
  product_tag_ids: idsOf(rowsOf(product.product_tags).map(({ id }) => id)),
  addon_ids: idsOf(rowsOf(product.product_addons).map((link) => link.addon_id ?? link.addons?.id)),
  // Prefer `image_url` to `image_url_s3`, because the address in `image_url_s3` may expire.
  image_url:
    rowsOf(product.product_images)
      .map((image) => image.image_url || image.url || image.image_url_s3)
      .find(Boolean) ?? '',
  image_ids: rowsOf(product.product_images).flatMap(({ id }) => id || []),
  ...calendarOf(product.calendar_id, calendars),
  service_mode: product.service_mode,
  meeting_url: product.meeting_url ?? '',
  pass: passTermsFromProduct(product),
  was_pass: passKindOf(product) !== null,
});

export type ProductForm = ReturnType<typeof productForm>;

export function recalculateDiscount(
  price: string,
  editedFields: Partial<Pick<ProductForm, 'discount_price' | 'discount_percent'>>,
) {
  const { discount_price, discount_value, discount_percent } = discountFields(num(price), editedFields);
  return {
    discount_price: figureText(discount_price),
    discount_value: figureText(discount_value),
    discount_percent: figureText(discount_percent),
    ...editedFields,
  };
}

/** Whether the product can be a pass. The back end does not support passes for products of marketplace sellers. */
export const offersPass = (form: ProductForm, shopFacts: ProductFacts) => shopFacts.sellsPasses && !form.seller_id;

export const passErrorsOf = (form: ProductForm, shopFacts: ProductFacts) =>
  offersPass(form, shopFacts) ? validatePassTerms(form.pass, { productId: form.id ?? null }) : {};

/** Returns the errors of the form: the text key of each error, by the name of its field. */
export function checkProductForm(form: ProductForm, shopFacts: ProductFacts): Record<string, string> {
  const isOnline = shopFacts.takesBookings && form.service_mode === 'ONLINE';
  return {
    ...(!form.product_name.trim() && { product_name: 'products.nameRequired' }),
    ...(!form.product_category_id && { product_category_id: 'products.categoryRequired' }),
    ...(!form.price && { price: 'products.priceRequired' }),
    ...(form.is_discount && num(form.discount_price) > num(form.price) && { discount_price: 'products.abovePrice' }),
    ...(form.is_grosir && !num(form.grosir_min_qty) && { grosir_min_qty: 'products.wholesaleFromRequired' }),
    ...(form.is_grosir && !num(form.grosir_price) && { grosir_price: 'products.wholesalePriceRequired' }),
    ...(isOnline && cleanMeetingUrl(form.meeting_url) === null && { meeting_url: 'r18.err.INVALID_MEETING_URL' }),
    ...(Object.keys(passErrorsOf(form, shopFacts)).length > 0 && { pass_terms: 'm1.err.PASS_INVALID_TERMS' }),
  };
}

export function buildProductInput(form: ProductForm, shopFacts: ProductFacts): ProductInput {
  const { id, pass, was_pass, stock, stock_read, calendar_type, calendar_id, service_mode, meeting_url, ...otherFields } = form;
  return {
    ...otherFields,
    product_name: form.product_name.trim(),
    cost_price: form.cost_price === '' ? null : form.cost_price,
    reorder_point: form.reorder_point === '' ? null : form.reorder_point,
    image_url: form.image_url || null,
    ...(form.is_discount && discountFields(num(form.price), form)),
    ...(shopFacts.stockPlace === 'form' && { stock, ...(id && { stock_read }) }),
    ...(shopFacts.takesBookings && {
      calendar_type,
      calendar_id,
      service_mode,
      meeting_url: cleanMeetingUrl(meeting_url) ?? meeting_url,
    }),
    ...(offersPass(form, shopFacts) && { pass_terms: passTermsPayload(pass, { wasPass: was_pass }) }),
  };
}

type ProductWithCalendars = ProductRecord & { calendars?: BookingCalendar[] };

export const productRecord = (shopFacts: ProductFacts) =>
  storedRecord({
    values: (product?: ProductWithCalendars) => productForm(product, product?.calendars),
    payload: (form) => buildProductInput(form, shopFacts),
    fieldGroups: [
      ['price', 'is_discount', 'discount_price', 'discount_value', 'discount_percent'],
      ['is_grosir', 'grosir_min_qty', 'grosir_price'],
      ['calendar_type', 'calendar_id'],
      ['service_mode', 'meeting_url'],
    ],
    read: async (id): Promise<ProductWithCalendars> => {
      const [product, calendars] = await Promise.all([fetchProductDetail(id), shopFacts.takesBookings ? fetchCalendars() : []]);
      return { ...product, calendars };
    },
    create: createProduct,
    update: updateProduct,
    stale: PRODUCTS_STALE,
  });

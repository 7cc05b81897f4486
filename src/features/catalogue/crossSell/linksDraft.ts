import { pricesOf } from '../products/productPrices';
import type { ProductSearchResult } from '../products/productSearch';
import { type CrossSellLink, LINK_TYPES, type RelatedProduct } from './crossSellRecords';

/** A link in the editor. `id` is the id of the linked product. */
export type DraftLink = RelatedProduct & { id: number; type: string; label: string };

export const draftLinkOf = ({
  related_product_id,
  product,
  type = LINK_TYPES[0],
  label,
}: RelatedProduct & Partial<CrossSellLink>): DraftLink => ({
  id: related_product_id,
  related_product_id,
  product,
  type,
  label: label ?? '',
});

export const toRelatedProduct = ({ id, product_name, price, discount_price, status }: ProductSearchResult): RelatedProduct => ({
  related_product_id: id,
  product: {
    id,
    product_name,
    price: pricesOf({ price, discount_price }).regularPrice,
    status: status == null ? null : Number(status),
  },
});

export const nameOf = ({ related_product_id, product }: RelatedProduct): string =>
  product?.product_name || `#${related_product_id}`;

export const withLink = (links: DraftLink[], related: RelatedProduct): DraftLink[] =>
  links.some(({ id }) => id === related.related_product_id) ? links : [...links, draftLinkOf(related)];

export const linksToSave = (links: DraftLink[]): CrossSellLink[] =>
  links
    .filter(({ product }) => !product?.deleted)
    .map(({ related_product_id, type, label }) => ({ related_product_id, type, label: label.trim() || null }));

import { pricesOf } from '../products/productPrices';
import type { ProductSearchResult } from '../products/productSearch';
import { type CrossSellLink, LINK_TYPES, type Related } from './crossSellRecords';

/** A link in the editor. `id` is the id of the linked product. */
export type DraftLink = Related & { id: number; type: string; label: string };

export const draftLinkOf = ({
  related_product_id,
  product,
  type = LINK_TYPES[0],
  label,
}: Related & Partial<CrossSellLink>): DraftLink => ({
  id: related_product_id,
  related_product_id,
  product,
  type,
  label: label ?? '',
});

export const relatedOf = ({ id, product_name, price, discount_price, status }: ProductSearchResult): Related => ({
  related_product_id: id,
  product: {
    id,
    product_name,
    price: pricesOf({ price, discount_price }).regular,
    status: status == null ? null : Number(status),
  },
});

export const nameOf = ({ related_product_id, product }: Related): string => product?.product_name || `#${related_product_id}`;

export const withLink = (links: DraftLink[], related: Related): DraftLink[] =>
  links.some(({ id }) => id === related.related_product_id) ? links : [...links, draftLinkOf(related)];

/** Returns the links to save. Links to deleted products are left out. */
export const linksToSave = (links: DraftLink[]): CrossSellLink[] =>
  links
    .filter(({ product }) => !product?.deleted)
    .map(({ related_product_id, type, label }) => ({ related_product_id, type, label: label.trim() || null }));

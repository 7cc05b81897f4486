import { isOn } from '@/lib/net/flags';
import { type AddonGroupLink, type AddonOption, type AddonSelections, getAddonGroupId } from '@/lib/sale/addonRule';
import type { AddonTap } from '@/pos/catalog/addSheet/addonChoices';
import type { Slide } from '@/pos/catalog/addSheet/slides';
import type { ProductImage } from '@/pos/goods/types';
import type { WebProduct } from './publicCatalog';

/** What a shopper can choose of a product. Unlike the cashier's sheet this sets no limits: the back end judges. */

export type AddonSelection = AddonSelections;

/** Of several that are marked, the last. */
export const lastMainImage = (images?: ProductImage[] | null) => images?.findLast((image) => isOn(image.is_main));

/** The main picture, then those that are not marked. */
const imageSlides = (images?: ProductImage[] | null): Slide[] =>
  [lastMainImage(images), ...(images ?? []).filter((image) => !isOn(image.is_main))].flatMap((image) =>
    image?.url ? { url: image.url, variant: null } : [],
  );

/** The slide on show is the choice, so the product and every variant have one, with a picture or without. */
export function choiceSlides({ product_images, product_variants }: WebProduct): Slide[] {
  const [first = { url: '', variant: null }, ...others] = imageSlides(product_images);
  return [first, ...others, ...(product_variants ?? []).map((variant) => ({ url: variant.url || first.url, variant }))];
}

/** Undefined for an option that is not among the chosen ones; a counted one may be there with 0. */
export const pickOf = (addons: AddonSelection, group: AddonGroupLink, option: AddonOption) =>
  addons[getAddonGroupId(group) ?? '']?.addon_details?.[option.id] ?? undefined;

/** A single choice cannot be cleared, and a group that was touched stays, also when it is empty. */
export function clickAddon(addons: AddonSelection, group: AddonGroupLink, option: AddonOption, tap: AddonTap): AddonSelection {
  const addon_id = getAddonGroupId(group) ?? '';
  const addon_type = group.addons?.addon_type ?? '';
  const { id, addon_detail_name, price } = option;
  const addon_details = addon_type === 'SELECT' ? {} : { ...addons[addon_id]?.addon_details };
  const count = Number(addon_details[id]?.qty ?? 0);
  if (tap === 'less' && count === 0) return addons;
  if (tap === 'toggle' && addon_details[id]) delete addon_details[id];
  else addon_details[id] = { id, addon_detail_name, price, qty: count + (tap === 'less' ? -1 : 1) };
  return { ...addons, [addon_id]: { addon_type, addon_id, addon_details } };
}

/** Only single choices have a default; of several, the last counts. */
export const startingAddons = ({ product_addons }: WebProduct): AddonSelection =>
  (product_addons ?? []).reduce<AddonSelection>((addons, group) => {
    const option = group.addons?.addon_type === 'SELECT' && group.addons.addon_details?.findLast((one) => isOn(one.is_default));
    return option ? clickAddon(addons, group, option, 'toggle') : addons;
  }, {});

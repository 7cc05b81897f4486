import { isOn } from '@/lib/net/flags';
import { type AddonGroupLink, type AddonOption, type AddonSelections, getAddonGroupId } from '@/lib/sale/addonRule';
import type { AddonTap } from '@/pos/catalog/addSheet/addonChoices';
import type { Slide } from '@/pos/catalog/addSheet/slides';
import type { ProductImage } from '@/pos/goods/types';
import type { WebProduct } from './publicCatalog';

/** The choices of a shopper for a product. Unlike the new-order page, these functions do not check the limits of add-ons. */

export type AddonSelection = AddonSelections;

export const lastMainImage = (images?: ProductImage[] | null) => images?.findLast((image) => isOn(image.is_main));

const imageSlides = (images?: ProductImage[] | null): Slide[] =>
  [lastMainImage(images), ...(images ?? []).filter((image) => !isOn(image.is_main))].flatMap((image) =>
    image?.url ? { url: image.url, variant: null } : [],
  );

/** Returns the slides of a product. Each variant has a slide, because the visible slide is the shopper's choice. */
export function choiceSlides({ product_images, product_variants }: WebProduct): Slide[] {
  const [first = { url: '', variant: null }, ...others] = imageSlides(product_images);
  return [first, ...others, ...(product_variants ?? []).map((variant) => ({ url: variant.url || first.url, variant }))];
}

/** Returns the shopper's choice of an option, or undefined. Its `qty` is 0 if the shopper has reduced the quantity to 0. */
export const pickOf = (addons: AddonSelection, group: AddonGroupLink, option: AddonOption) =>
  addons[getAddonGroupId(group) ?? '']?.addon_details?.[option.id] ?? undefined;

export function clickAddon(addons: AddonSelection, group: AddonGroupLink, option: AddonOption, tap: AddonTap): AddonSelection {
  const addon_id = getAddonGroupId(group) ?? '';
  const addon_type = group.addons?.addon_type ?? '';
  const { id, addon_detail_name, price } = option;
  // In a group with a single choice, a second tap must not remove the choice.
  const addon_details = addon_type === 'SELECT' ? {} : { ...addons[addon_id]?.addon_details };
  const count = Number(addon_details[id]?.qty ?? 0);
  if (tap === 'less' && count === 0) return addons;
  if (tap === 'toggle' && addon_details[id]) delete addon_details[id];
  else addon_details[id] = { id, addon_detail_name, price, qty: count + (tap === 'less' ? -1 : 1) };
  return { ...addons, [addon_id]: { addon_type, addon_id, addon_details } };
}

/** Only a group that allows one option has a default. If several options are marked as default, the last one is used. */
export const startingAddons = ({ product_addons }: WebProduct): AddonSelection =>
  (product_addons ?? []).reduce<AddonSelection>((addons, group) => {
    const option = group.addons?.addon_type === 'SELECT' && group.addons.addon_details?.findLast((one) => isOn(one.is_default));
    return option ? clickAddon(addons, group, option, 'toggle') : addons;
  }, {});

/*
 * Holds what the cashier has chosen in the sheet and derives the variant, the price and the
 * gallery position from it. `chosen` has the shape that the request check needs, apart from the
 * booking. For products without a matrix, the gallery and the chosen variant are kept in step in
 * both directions.
 */
import { useCallback, useMemo, useState } from 'react';
import { getCartLineAddonAmount, getProductUnitPrice, getVariantUnitPrice } from '@/pos/goods/prices';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';
import { getDefaultSelection, isMatrixProduct, resolveVariant } from '@/pos/goods/variantMatrix';
import { todayYmd } from '@/pos/passes/passRules';
import { defaultAddons } from './addonChoices';
import type { PassChoice } from './sheetChecks';
import { slidesOf } from './slides';

/**
 * The initial choices are computed on the first render only, so a different product needs a newly
 * mounted component.
 */
export function useProductChoices(product: PosCatalogProduct) {
  const slides = useMemo(() => slidesOf(product), [product]);
  // Counts from 1, so slide n is `slides[n - 1]`.
  const [imageNo, setImageNo] = useState(1);
  const [chosenVariant, setChosenVariant] = useState<ProductVariantRecord | null>(null);
  const [selection, setSelection] = useState(() => getDefaultSelection(product));
  const [addons, setAddons] = useState(() => defaultAddons(product.product_addons ?? []));
  const [pass, setPass] = useState<PassChoice>(() => ({
    today: todayYmd(),
    startDate: todayYmd(),
    holder: '',
    joiningFeeOn: false,
  }));

  const isMatrix = isMatrixProduct(product);
  // A matrix product ignores `chosenVariant`; its variant follows from the selected values.
  const variant = isMatrix ? resolveVariant(product, selection) : chosenVariant;
  const addonAmount = getCartLineAddonAmount({ addon_data: addons });

  /** A swipe to a variant's picture chooses this variant. Swiping away from it removes the choice again. */
  const showImage = useCallback(
    (number: number) => {
      setImageNo(number);
      // A chosen variant without a picture of its own stays chosen during swipes.
      setChosenVariant((before) => slides[number - 1]?.variant ?? (before?.url ? null : before));
    },
    [slides],
  );

  return {
    chosen: { product, variant, selection, addons, pass },
    isMatrix,
    addonAmount,
    price: (variant ? getVariantUnitPrice(variant) : getProductUnitPrice(product)) + addonAmount,
    gallery: { slides, imageNo, setImageNo: showImage },
    setAddons,
    changePass: (change: Partial<PassChoice>) => setPass((before) => ({ ...before, ...change })),
    chooseValue: (axisId: number, valueId: number | null) =>
      setSelection((before) => ({ ...before, [axisId]: valueId ?? undefined })),
    chooseVariant(next: ProductVariantRecord | null) {
      setChosenVariant(next);
      // If the variant has no slide, -1 + 1 gives 0 and the gallery returns to picture 1.
      setImageNo(slides.findIndex((slide) => slide.variant === next) + 1 || 1);
    },
  };
}

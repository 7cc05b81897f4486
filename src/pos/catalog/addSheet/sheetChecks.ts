/** Turns the cashier's choices into the request that adds one unit, or into the reason why the product cannot be added. */

import { type AddonSelections, validateAddonSelection } from '@/lib/sale/addonRule';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { Id, PosCartCreateBody } from '@/pos/cart/types';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';
import {
  getMissingAxis,
  isMatrixProduct,
  isVariantInStock,
  type MatrixSelection,
  type VariantAxis,
} from '@/pos/goods/variantMatrix';
import { say, verbatim } from '@/pos/language/current';
import { buildPassLineFields, findDuplicatePassLine, isPassProduct, type PassLine } from '@/pos/passes/passRules';
import { passErrorMessage } from '@/pos/passes/passTexts';

export type PassChoice = { today: string; startDate: string; holder: string; joiningFeeOn: boolean };

export type SheetChoices = {
  product: PosCatalogProduct;
  variant: ProductVariantRecord | null;
  selection: MatrixSelection;
  addons: AddonSelections;
  pass: PassChoice;
  /** The chosen time. Set this only if the product is a booking. */
  booking?: { date: string; sessionId: Id | null; dateAvailable: boolean };
};

/** The alert that says why the product cannot be added. If the title is missing, the alert shows only the text. */
export type Blocked = { check: 'addon_rules' | 'variant' | 'booking' | 'pass'; title?: string; text: string };

export const COULD_NOT_ADD = 'Could not add to cart';
const INCOMPLETE = 'Complete the required options';
const NO_BOOKING = 'Please select available booking date and booking session';

export const addonText = ({ template = '', params = {} }: { template?: string; params?: Record<string, string | number> }) =>
  formatTemplate(say(template), params);

/** Returns why the chosen values do not identify a variant. */
export const noVariantText = (missing: VariantAxis | null): string =>
  missing ? formatTemplate(say('Pilih {name}'), { name: missing.name }) : say('Kombinasi tidak tersedia');

export function ensureAddonRulesMet({ product, addons }: Pick<SheetChoices, 'product' | 'addons'>): Blocked | undefined {
  const { firstInvalid } = validateAddonSelection(product.product_addons, addons);
  return firstInvalid ? { check: 'addon_rules', title: INCOMPLETE, text: addonText(firstInvalid) } : undefined;
}

/** Checks only products with a variant matrix, because other products can be sold without a variant. */
export function ensureVariantChosen({ product, selection, variant }: SheetChoices): Blocked | undefined {
  if (!isMatrixProduct(product) || isVariantInStock(variant)) return undefined;
  if (variant) return { check: 'variant', title: verbatim(variant.product_variant_name ?? ''), text: 'Stok habis' };
  return { check: 'variant', title: INCOMPLETE, text: noVariantText(getMissingAxis(product, selection)) };
}

type Cart = { cart_session: string; lines: readonly PassLine[]; passWord: string };

export function requestFor(choices: SheetChoices, { cart_session, lines, passWord }: Cart): PosCartCreateBody | Blocked {
  const { product, variant, addons, booking, pass } = choices;
  const problem = ensureAddonRulesMet(choices) ?? ensureVariantChosen(choices);
  if (problem) return problem;
  if (booking && !(booking.date && booking.sessionId && booking.dateAvailable)) return { check: 'booking', text: NO_BOOKING };

  const passProblem = (code: string): Blocked => ({
    check: 'pass',
    title: COULD_NOT_ADD,
    text: passErrorMessage({ code }, say, passWord),
  });
  const passFields = buildPassLineFields(product, { startDate: pass.startDate, holderLabel: pass.holder }, pass.today);
  if (!passFields.ok) return passProblem(passFields.code);
  if (isPassProduct(product) && findDuplicatePassLine(lines, { product_id: product.id, ...passFields.fields }))
    return passProblem('PASS_QTY_ONE');

  return {
    product_id: product.id,
    cart_session,
    ...(booking && { booking_date: booking.date, booking_session_id: booking.sessionId }),
    ...passFields.fields,
    ...(variant && { product_varian_id: variant.id }),
    ...(Object.keys(addons).length > 0 && { addon_data: addons }),
  };
}

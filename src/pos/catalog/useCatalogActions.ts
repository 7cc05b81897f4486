import { useLayoutEffect, useRef, useState } from 'react';
import { createTapGuard } from '@/lib/look/tapGuard';
import { searchProductsOnServer } from '@/pos/goods/catalogRequests';
import { type CatalogMatch, needsServerSearch, resolveSubmitTarget } from '@/pos/goods/catalogSearch';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';
import { hasAddons, isSellable } from '@/pos/goods/saleRules';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';
import { isPassProduct } from '@/pos/passes/passRules';

/** What the page around the catalogue decides, and does. */
export type CatalogHost = {
  /** The order takes nothing just now: it is being paid or put aside. */
  paused: boolean;
  scannerDirectAddAllowed: boolean;
  productNeedsDetailSelection: (product: PosCatalogProduct) => boolean;
  onPrimaryAction: (product: PosCatalogProduct, variant: ProductVariantRecord | null) => void;
  onOpenProduct: (product: PosCatalogProduct) => void;
};

function createActions(host: () => CatalogHost) {
  const guard = createTapGuard();

  function open(product: PosCatalogProduct) {
    if (!host().paused && guard.allow(`open:${product.id}`)) host().onOpenProduct(product);
  }

  function add(product: PosCatalogProduct, variant: ProductVariantRecord | null): boolean {
    if (host().paused || !isSellable(product)) return false;
    if (!guard.allow(variant ? `add:${product.id}:${variant.id}` : `add:${product.id}`)) return false;
    host().onPrimaryAction(product, variant);
    return true;
  }

  function take(match: CatalogMatch | null): boolean {
    const { paused, scannerDirectAddAllowed, productNeedsDetailSelection } = host();
    if (paused || !match || !isSellable(match.product)) return false;
    const { product, variant } = match;
    // A variant's code has made that choice, but no other.
    const mustChoose = variant ? hasAddons(product) || isPassProduct(product) : productNeedsDetailSelection(product);
    if (mustChoose || !scannerDirectAddAllowed) open(product);
    else add(product, variant);
    return true;
  }

  /** Enter, or the end of a scan. Answers whether the text meant a product that can be sold. */
  function submit(typed: string): boolean | Promise<boolean> {
    const query = typed.trim();
    const { products, loaded, complete } = usePosCatalogStore.getState();
    const match = resolveSubmitTarget(products, query);
    if (match || !needsServerSearch({ query, catalogLoaded: loaded, catalogComplete: complete })) return take(match);
    return searchProductsOnServer(query).then((found) => take(resolveSubmitTarget(found, query)));
  }

  return { open, add, submit };
}

/** What taps and scans do. The functions stay the same ones, so that no card is drawn again for their sake. */
export function useCatalogActions(host: CatalogHost) {
  const latest = useRef(host);
  useLayoutEffect(() => {
    latest.current = host;
    // A scan that the server answers after the page has gone belongs to no order.
    return () => {
      latest.current = { ...host, paused: true };
    };
  });
  return useState(() => createActions(() => latest.current))[0];
}

import { useCartsStore } from '@/pos/cart/sharedList';
import { allCart, updateCart } from '@/pos/data/api';
import { asPromise, type PosCallback } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { shopperContext } from '@/pos/data/shopperSession';
import type { ShopperLine } from './lineAmounts';

/** Requests for the shopper's cart. Reading the cart needs the till's token. Changing the cart needs the shopper's token. */

export const readLines = (done: PosCallback<ShopperLine[]>, query = '') =>
  allCart(done, { token: useUserStore.getState().user.token }, { query });

export const fetchCart = (done?: PosCallback<ShopperLine[]>) =>
  readLines((rows, response, error) => {
    if (Array.isArray(rows)) useCartsStore.getState().setCarts(rows);
    done?.(rows, response, error);
  });

export const fetchUpdateCart = (cart_id: number, qty: number) =>
  asPromise((done) => updateCart(done, { ...shopperContext(), cart_id }, { qty }));

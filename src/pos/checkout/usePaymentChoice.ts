import { useMemo } from 'react';
import { type Choices, choose, useCurrentOrder } from '@/pos/cart/currentOrder';
import { useCreditAccount } from '@/pos/credit/creditAccounts';
import {
  CREDIT_MESSAGES,
  creditOption,
  filterPaymentList,
  isCreditSupportedShop,
  isOnAccountPayment,
} from '@/pos/credit/creditRules';
import type { PosPaymentMethod } from '@/pos/data/payment';
import { useUserStore } from '@/pos/data/session';
import { sameId } from './sameId';
import { useCheckoutList } from './useCheckoutList';

export const BANKS = ['bca', 'bni', 'bri'];

const NO_METHOD = {
  title: 'No payment method is switched on yet',
  message: 'Switch one on in the dashboard, under “Payment Methods”.',
};
const ONLY_ON_ACCOUNT = { title: 'Cannot sell on account', message: CREDIT_MESSAGES.CREDIT_CUSTOMER_REQUIRED };

export const METHOD_REPLACED = {
  title: 'Check the payment method',
  message: 'The one that was chosen before is not offered now. Ask how it is paid.',
};

export function pickPayment(method: PosPaymentMethod) {
  const { customer_id } = useCurrentOrder.getState().choices;
  choose({ payment_id: method.id, credit_of: isOnAccountPayment(method) ? customer_id : undefined });
}

type Inputs = { choices: Choices; customerId: number | string | null; isFnb: boolean; shopType: string | null | undefined };

/** Returns the payment methods for this customer, and the chosen one: `defaultMethod` until the cashier picks another. */
export function usePaymentChoice({ choices, customerId, isFnb, shopType }: Inputs) {
  const { payment_id, credit_of, bank = BANKS[0] } = choices;
  const token = useUserStore(({ user }) => user.token);
  const sellsOnAccount = isCreditSupportedShop({ isFnb, shopType }) && !!customerId;
  const credit = useCreditAccount({ token, customerId, enabled: sellsOnAccount });
  const list = useCheckoutList('payments');
  const isOnAccountOffered = creditOption(credit).show;
  const methods = useMemo(() => filterPaymentList(list.rows, isOnAccountOffered), [list.rows, isOnAccountOffered]);

  // If the cashier has picked "on account" for another customer, ignore this choice.
  const pickedId = credit_of && !sameId(credit_of, customerId) ? undefined : payment_id;
  const pickedMethod = methods.find(({ id }) => sameId(id, pickedId));
  const isMissing = pickedId !== undefined && !pickedMethod;
  const isListMissing = list.loading || list.failed;
  const isAwaited = isListMissing || (isMissing && credit.loading);
  // Preselect "on account" only if there is no other method. Otherwise, a customer could get into debt without being asked.
  const defaultMethod = methods.find((method) => !isOnAccountPayment(method)) ?? methods[0];
  const method: PosPaymentMethod | undefined = pickedMethod ?? defaultMethod;

  return {
    list,
    methods,
    method,
    bank,
    credit,
    sellsOnAccount,
    isAwaited,
    /** Whether `defaultMethod` has replaced the picked method, which is no longer offered. */
    isReplaced: isMissing && !isAwaited,
    problem: method || isListMissing ? undefined : list.rows.length > 0 ? ONLY_ON_ACCOUNT : NO_METHOD,
  };
}

import { r18ErrorCode, r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useMultivendorFlag } from '@/core/shop/multivendor';
import { formatCurrency } from '@/lib/numbers/money';
import { num, sumOf } from '@/lib/numbers/number';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/fields';
import '@/texts/errors';
import '@/texts/orders/manualSale';
import { useCreateSaleMutation } from '../api';
import { useCreditAccountByCustomerQuery } from '../credit/api';
import { creditErrorMessage } from '../credit/messages';
import { creditRefusal, piecesOf, pricedLine, type SaleForm, saleRequest } from './manualSaleForm';
import { computeOrderTotal } from './orderTotals';
import { isOnAccountPayment, NO_OPTIONS, useSaleOptionsQuery } from './saleOptions';
import { useLineUnitPrices } from './useLineUnitPrices';

const findById = <Row extends { id: number }>(rows: Row[], id: number | null) =>
  id === null ? undefined : rows.find((row) => row.id === id);

/** Everything that depends on the fields of the form: its choices, the total and the request. */
export function useManualSale(form: SaleForm) {
  const t = useT();
  const toast = useToast();
  const copy = useCrudCopy();
  const locale = useLocale();
  const shop = useAuthStore((state) => state.shop);
  const isFnb = shop?.shop_type?.toUpperCase() === 'FNB';
  const { values } = form;
  const { open } = form.modal;

  const optionsQuery = useSaleOptionsQuery(isFnb, open);
  const options = optionsQuery.data ?? NO_OPTIONS;
  const canBuyOnAccount = !isFnb && !!values.customer;
  const payments = options.payments.filter((row) => canBuyOnAccount || !isOnAccountPayment(row));
  const payment = findById(payments, values.payment);
  const isOnAccount = isOnAccountPayment(payment);
  const creditQuery = useCreditAccountByCustomerQuery(values.customer, open && isOnAccount);

  const linesToPrice = values.lines.map((line) => ({ product_id: line.product_id, qty: piecesOf(line) }));
  const { quotes, isPricing, isOffline, retry: retryPrices } = useLineUnitPrices(linesToPrice, shop?.shop_username, open);
  const lines = values.lines.map((line, i) => pricedLine(line, findById(options.products, line.product_id), quotes[i]));
  const totals = computeOrderTotal({
    subtotal: sumOf(lines, 'total_price'),
    paymentFee: num(payment?.fee),
    coupon: findById(options.coupons, values.coupon),
    couponLines: lines,
    multivendor: useMultivendorFlag(),
    shop,
    points: num(findById(options.customers, values.customer)?.points),
    usePoints: values.usePoints,
  });
  const couponError = totals.couponMismatch ? t('r19.err.COUPON_SCOPE_MISMATCH') : null;

  const chosenLines = values.lines.filter((line) => line.product_id);
  const validate = () => ({
    lines:
      chosenLines.length === 0
        ? t('sales.form.noProduct')
        : chosenLines.some(({ qty }) => qty === '0')
          ? t('fields.aboveZero')
          : null,
    table: isFnb && values.orderType === 'DINE_IN' && !values.table ? t('sales.form.noTable') : null,
    coupon: couponError,
  });

  const createSale = useCreateSaleMutation();
  async function sendSale() {
    if (!totals.isPayable) throw new Error(t('sales.form.negative'));
    if (isOnAccount && !creditQuery.data) throw new Error(t('credit.sale.lookupFailed'));
    const body = isOnAccount && creditRefusal(creditQuery.data?.account, totals.grandTotal);
    if (body) throw new Error(creditErrorMessage({ body }, locale));
    // The form may contain a payment method that is no longer offered.
    const request = saleRequest({ ...values, payment: payment?.id ?? null }, totals.grandTotal, isFnb);
    const sale = await createSale(request).catch((error) => {
      if (r18ErrorCode(error).startsWith('COUPON_')) throw new Error(r18ErrorMessage(error, locale, copy('saveFailed')));
      throw isOnAccount ? new Error(creditErrorMessage(error, locale)) : error;
    });
    // A price, a coupon or the points may have changed since the form loaded them.
    const [recorded, shown] = [sale?.gross_total ?? totals.grandTotal, totals.grandTotal].map(formatCurrency);
    if (recorded !== shown) toast.warning(t('sales.form.otherTotal', { recorded, shown }));
  }

  return {
    isFnb,
    optionsQuery,
    options: { ...options, payments },
    payment,
    creditQuery: isOnAccount ? creditQuery : undefined,
    lines,
    totals,
    couponError,
    isPricing,
    retryPrices,
    /** False while a price, the credit account or the points are loading, or if a price is missing because of the connection. */
    isReady: !isPricing && !isOffline && !creditQuery.isLoading && !(values.usePoints && optionsQuery.isFetching),
    submitCreate: () => form.save(sendSale, { validate, successMessage: t('sales.form.created') }),
  };
}

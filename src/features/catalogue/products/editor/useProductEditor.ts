import { useQueryClient } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { ApiError } from '@/core/api/envelope';
import { r18ErrorCode, r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useCalendarsQuery } from '@/features/bookings/calendars/api';
import { formKeyOfApiField, type PassApiErrors, type PassTermErrors } from '@/features/catalogue/products/passPlan/passTerms';
import { errorsInWords } from '@/ui/crud/requireFields';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import '@/texts/errors';
import '@/texts/catalogue/products';
import {
  ProductSavedWithWarningError,
  productKeys,
  useCreateProductMutation,
  useProductDetailQuery,
  useUpdateProductMutation,
} from '../api';
import type { ProductRecord } from '../productRecord';
import { useProductFacts } from '../useProductFacts';
import { buildProductInput, checkProductForm, passErrorsOf, productForm } from './productForm';

type PassErrors = { errors: PassTermErrors; apiErrors?: PassApiErrors };
const NO_PASS_ERRORS: PassErrors = { errors: {} };

/** The editor's state, for the page that opens it. `onWarning` hears of a new product that was saved only in part. */
export function useProductEditor(onWarning: (text: string) => void) {
  const t = useT();
  const copy = useCrudCopy();
  const cache = useQueryClient();
  const locale = useLocale();
  const facts = useProductFacts();
  const create = useCreateProductMutation();
  const update = useUpdateProductMutation();
  const form = useCrudForm(productForm());
  const [passErrors, setPassErrors] = useState(NO_PASS_ERRORS);
  const opening = useRef(0);
  const { values } = form;

  // A row of the list lacks fields, and saving it would blank them: the form waits for the whole record. It takes that once,
  // so that a later read, after a failed save or a lost line, undoes no typing.
  const [isWhole, setWhole] = useState(true);
  const isWaiting = form.modal.open && !isWhole;
  const detail = useProductDetailQuery(values.id, isWaiting);
  const calendars = useCalendarsQuery(form.modal.open && facts.takesBookings);
  const reads = facts.takesBookings ? [detail, calendars] : [detail];
  if (isWaiting && reads.every((read) => read.isSuccess && !read.isFetching) && Number(detail.data?.id) === Number(values.id)) {
    form.set(productForm(detail.data, calendars.data));
    setWhole(true);
  }
  const failedRead = isWaiting ? reads.find((read) => read.isError && !read.isFetching) : undefined;

  function open(product?: ProductRecord) {
    opening.current += 1;
    // The whole record is written back, so a copy from half a minute ago would undo what was changed on another phone.
    cache.invalidateQueries({ queryKey: productKeys.detail(product?.id), refetchType: 'none' });
    setWhole(!product);
    setPassErrors(NO_PASS_ERRORS);
    form.open(productForm(product));
  }

  function validate() {
    setPassErrors({ errors: passErrorsOf(values, facts) });
    return errorsInWords(checkProductForm(values, facts), t);
  }

  function markPassField(failure: unknown) {
    if (!(failure instanceof ApiError) || r18ErrorCode(failure) !== 'PASS_INVALID_TERMS') return;
    const key = formKeyOfApiField(failure.body?.field);
    if (key) setPassErrors({ errors: {}, apiErrors: { [key]: failure.body?.message || t('m1.err.PASS_INVALID_TERMS') } });
  }

  async function write() {
    const mine = opening.current;
    const payload = buildProductInput(values, facts);
    try {
      await (values.id ? update({ id: values.id, payload }) : create(payload));
    } catch (failure) {
      if (failure instanceof ProductSavedWithWarningError) {
        const warning = t('products.savedWithWarning', { detail: failure.message });
        // An edit stays open for another try; its new price is at the till by now, and the owner has to know that.
        if (values.id) throw new Error(warning);
        return onWarning(warning);
      }
      if (mine === opening.current) markPassField(failure);
      throw new Error(r18ErrorMessage(failure, locale));
    }
  }

  return {
    form,
    facts,
    passErrors,
    isWhole,
    failedRead,
    opening: opening.current,
    openBlank: () => open(),
    openEditModal: (product: ProductRecord) => open(product),
    save: () => isWhole && form.save(write, { validate, successMessage: copy(values.id ? 'saved' : 'created') }),
  };
}

export type ProductEditorState = ReturnType<typeof useProductEditor>;

import { useState } from 'react';
import { ApiError } from '@/core/api/envelope';
import { r18ErrorCode, r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { formKeyOfApiField, type PassApiErrors, type PassTermErrors } from '@/features/catalogue/products/passPlan/passTerms';
import { errorsInWords } from '@/ui/crud/requireFields';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/errors';
import '@/texts/catalogue/products';
import { ProductSavedWithWarningError } from '../api';
import type { ProductRecord } from '../productRecord';
import { useProductFacts } from '../useProductFacts';
import { checkProductForm, passErrorsOf, productRecord } from './productForm';

type PassErrors = { errors: PassTermErrors; apiErrors?: PassApiErrors };
const NO_PASS_ERRORS: PassErrors = { errors: {} };

/** Returns the state of the product editor. Calls `onWarning` if a new product was saved without its picture or add-ons. */
export function useProductEditor(onWarning: (text: string) => void) {
  const t = useT();
  const locale = useLocale();
  const shopFacts = useProductFacts();
  const record = productRecord(shopFacts);
  const form = useRecordForm(record);
  const [passErrors, setPassErrors] = useState(NO_PASS_ERRORS);
  /** Set until the complete product has loaded, because the row of the list lacks some fields. */
  const [unfinishedLoad, setUnfinishedLoad] = useState<{ error?: Error }>();
  const { values, opening } = form;

  async function loadProduct(id: number) {
    const openedAs = opening.current;
    setUnfinishedLoad({});
    const [result] = await Promise.allSettled([record.read(id)]);
    if (openedAs !== opening.current) return;
    if (result.status === 'fulfilled') form.complete(result.value);
    setUnfinishedLoad(result.status === 'fulfilled' ? undefined : { error: result.reason });
  }

  function openBlank() {
    setUnfinishedLoad(undefined);
    setPassErrors(NO_PASS_ERRORS);
    form.open();
  }

  function openEditModal(product: ProductRecord) {
    setPassErrors(NO_PASS_ERRORS);
    form.edit(product);
    loadProduct(product.id);
  }

  function validate() {
    setPassErrors({ errors: passErrorsOf(values, shopFacts) });
    return errorsInWords(checkProductForm(values, shopFacts), t);
  }

  function markPassField(failure: unknown) {
    if (!(failure instanceof ApiError) || r18ErrorCode(failure) !== 'PASS_INVALID_TERMS') return;
    const key = formKeyOfApiField(failure.body?.field);
    if (key) setPassErrors({ errors: {}, apiErrors: { [key]: failure.body?.message || t('m1.err.PASS_INVALID_TERMS') } });
  }

  async function write() {
    const openedAs = opening.current;
    try {
      await form.write();
    } catch (failure) {
      if (failure instanceof ProductSavedWithWarningError) {
        const warning = t('products.savedWithWarning', { detail: failure.message });
        // Throw, so that the form of an existing product stays open and the user can try again.
        if (values.id) throw new Error(warning);
        return onWarning(warning);
      }
      if (openedAs === opening.current) markPassField(failure);
      throw new Error(r18ErrorMessage(failure, locale));
    }
  }

  return {
    form,
    shopFacts,
    passErrors,
    setPassErrors,
    unfinishedLoad,
    retryLoad: () => values.id && loadProduct(values.id),
    openBlank,
    openEditModal,
    save: async () => !unfinishedLoad && (await form.save({ validate }, write)),
  };
}

export type ProductEditorState = ReturnType<typeof useProductEditor>;

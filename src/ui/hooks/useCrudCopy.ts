import { useCallback } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { CRUD_COPY, type CrudCopyKey } from '@/texts/crudCopy';

/** Returns the shared texts of forms and lists in the current language. */
export function useCrudCopy(): (key: CrudCopyKey) => string {
  const locale = useLocale();
  return useCallback((key) => CRUD_COPY[key][locale], [locale]);
}

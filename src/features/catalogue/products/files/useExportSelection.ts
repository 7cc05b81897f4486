import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/marketplaceExport';

/** The maximum number of selected products. Their ids are part of a URL, and many servers refuse long URLs. */
const MAX_SELECTED = 500;
const NONE: ReadonlySet<number> = new Set();

export function useExportSelection(maxSelected = MAX_SELECTED) {
  const t = useT();
  const toast = useToast();
  const [ids, setIds] = useState<ReadonlySet<number>>();

  function toggle(product: { id: number }) {
    const id = Number(product.id);
    if (ids && !ids.has(id) && ids.size >= maxSelected)
      return toast.warning(t('marketplaceExport.selectLimit', { n: maxSelected }));
    setIds((current) => {
      const next = new Set(current);
      if (!next.delete(id) && next.size < maxSelected) next.add(id);
      return next;
    });
  }

  return { isOn: !!ids, ids: ids ?? NONE, toggle, start: () => setIds(ids ?? NONE), stop: () => setIds(undefined) };
}

import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { num } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import { EmptyState, RetryLine } from '@/ui/crud/StateBlocks';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import '@/texts/stock/purchaseOrderForm';
import { useReorderSuggestionsQuery } from '../api';
import { poErrorMessage } from '../errors';
import { type ReorderPick, reorderPick, suggestionKey } from './lines';
import { SuggestionRow } from './SuggestionRow';

type Props = {
  supplierId?: number | null;
  supplierName?: string;
  branchId?: number | null;
  /** The keys of the products and variants that are already in the order. */
  existingKeys: readonly string[];
  onClose: () => void;
  onAdd: (picks: ReorderPick[]) => void;
};

export function ReorderSuggestionsModal({ supplierId, supplierName, branchId, existingKeys, onClose, onAdd }: Props) {
  const t = useT();
  const locale = useLocale();
  const [onlySupplier, setOnlySupplier] = useState(!!supplierId);
  const [declined, setDeclined] = useState<Record<string, boolean>>({});
  const [quantities, setQuantities] = useState<Record<string, string>>({});
  const filters = { supplier_id: onlySupplier ? supplierId : null, branch_id: branchId };
  const { data, error, isLoading, refetch } = useReorderSuggestionsQuery(filters);

  const rows = (data ?? [])
    .filter(({ suggested_qty }) => num(suggested_qty) > 0)
    .map((suggestion) => {
      const key = suggestionKey(suggestion);
      const isAdded = existingKeys.includes(key);
      return { key, suggestion, isAdded, isChosen: !isAdded && !declined[key], qty: quantities[key] };
    });
  const picks = rows.filter((row) => row.isChosen && row.qty !== '0').map(({ suggestion, qty }) => reorderPick(suggestion, qty));

  return (
    <CrudModal
      open
      title={t('po.reorder.title')}
      description={t('po.reorder.description')}
      confirmLabel={t('po.reorder.add', { count: picks.length })}
      confirmDisabled={picks.length === 0}
      onClose={onClose}
      onConfirm={() => onAdd(picks)}
    >
      {!!supplierId && (
        <SwitchRow
          title={t('po.reorder.onlySupplier', { supplier: supplierName || `#${supplierId}` })}
          value={onlySupplier}
          onChange={setOnlySupplier}
        />
      )}
      {isLoading && <SkeletonRows count={4} withIcon={false} />}
      {!!error && <RetryLine message={poErrorMessage(error, locale)} onRetry={refetch} />}
      {!!data && rows.length === 0 && (
        <EmptyState icon="archive" title={t('po.reorder.emptyTitle')} description={t('po.reorder.emptyDescription')} />
      )}
      {rows.map(({ key, ...row }) => (
        <SuggestionRow key={key} {...row} setDeclined={setDeclined} setQuantities={setQuantities} />
      ))}
    </CrudModal>
  );
}

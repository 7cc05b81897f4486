import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { poKeys } from '../api';
import { poErrorMessage } from '../errors';
import type { SupplierRecord } from '../records';
import { supplierPayload, supplierValues } from './supplierForm';

const FIELDS = [
  'id',
  'supplier_name',
  'notes',
  'description',
  'contact_person',
  'phone',
  'email',
  'address',
  'payment_terms_days',
];

const fetchSuppliers = ({ search, page = 1, limit = 20 }: ListParams) =>
  fetchList<SupplierRecord>('suppliers', {
    page,
    limit,
    select: FIELDS.map((field) => `suppliers.${field}`).join(', '),
    orderBy: 'supplier_name',
    filters: {
      'suppliers.deleted_at:isNull': 1,
      'supplier_name|description|notes|contact_person|phone:ilike': containing(search),
    },
  });

export const useSuppliersQuery = (params: ListParams) =>
  useQuery({ queryKey: ['suppliers', params], queryFn: () => fetchSuppliers(params), placeholderData: keepPreviousData });

export const useSupplierOptionsQuery = (enabled = true) =>
  useQuery({ queryKey: ['suppliers', 'options'], queryFn: async () => (await fetchSuppliers({ limit: 500 })).rows, enabled });

export const supplierRecord = plainRecord('suppliers', 'supplier', {
  values: supplierValues,
  payload: supplierPayload,
  fieldGroups: [['termsChip', 'days']],
  // Also invalidate the orders, because they contain the name and phone number of the supplier.
  stale: [['suppliers'], poKeys.all],
  errorText: poErrorMessage,
});

export const useDeleteSupplierMutation = () => useRecordDelete(supplierRecord);

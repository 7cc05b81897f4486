import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { buildLegacyListQuery, containing, type ListParams, parseLegacyListResponse } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { ask, poKeys } from '../api';
import type { SupplierRecord } from '../records';
import type { SupplierPayload } from './supplierForm';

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

/** An order shows its supplier's name and is sent to its phone. */
const STALE = [['suppliers'], poKeys.all];

async function fetchSuppliers({ search, page = 1, limit = 20 }: ListParams) {
  const query = buildLegacyListQuery({
    page,
    limit,
    select: FIELDS.map((field) => `suppliers.${field}`).join(', '),
    orderBy: 'supplier_name',
    filters: {
      'suppliers.deleted_at:isNull': 1,
      'supplier_name|description|notes|contact_person|phone:ilike': containing(search),
    },
  });
  return parseLegacyListResponse(await apiRequest<SupplierRecord[]>(`suppliers?${query}`));
}

export const useSuppliersQuery = (params: ListParams) =>
  useQuery({ queryKey: ['suppliers', params], queryFn: () => fetchSuppliers(params), placeholderData: keepPreviousData });

/** The first 500 by name, for pickers. */
export const useSupplierOptionsQuery = (enabled = true) =>
  useQuery({ queryKey: ['suppliers', 'options'], queryFn: async () => (await fetchSuppliers({ limit: 500 })).rows, enabled });

const write = async (method: 'POST' | 'PUT' | 'DELETE', path: string, failure: string, body?: SupplierPayload) =>
  (await ask<Partial<SupplierRecord> | null>(path, failure, { method, body })).data;

export const useCreateSupplierMutation = () =>
  useWrite((payload: SupplierPayload) => write('POST', 'suppliers', 'Unable to create supplier', payload), STALE);

export const useUpdateSupplierMutation = () =>
  useWrite(
    ({ id, payload }: { id: number; payload: SupplierPayload }) =>
      write('PUT', `suppliers/${id}`, 'Unable to update supplier', payload),
    STALE,
  );

export const useDeleteSupplierMutation = () =>
  useWrite((id: number) => write('DELETE', `suppliers/${id}`, 'Unable to delete supplier'), STALE);

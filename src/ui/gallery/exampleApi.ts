import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { buildLegacyListQuery } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';

export type Shelf = { id: number; name: string; capacity: number; is_active: 0 | 1 };

const shelfKeys = { all: ['example-shelves'] as const };

async function fetchShelves() {
  const query = buildLegacyListQuery({ limit: 0, orderBy: 'id', orderDirection: 'desc', filters: { 'deleted_at:isNull': true } });
  return listOf<Shelf>(await apiRequest(`example-shelves?${query}`), 'Unable to load the shelves');
}

/** Without an id it makes a new one. */
async function saveShelf({ id, ...body }: Partial<Shelf>) {
  const reply = await apiRequest(id ? `example-shelves/${id}` : 'example-shelves', { method: id ? 'PUT' : 'POST', body });
  return dataOf<Shelf>(reply, 'Unable to save the shelf');
}

async function deleteShelf(id: number) {
  dataOf(await apiRequest(`example-shelves/${id}`, { method: 'DELETE' }), 'Unable to delete the shelf');
}

export const useShelves = () => useQuery({ queryKey: shelfKeys.all, queryFn: fetchShelves });
export const useSaveShelf = () => useWrite(saveShelf, [shelfKeys.all]);
export const useDeleteShelf = () => useWrite(deleteShelf, [shelfKeys.all]);

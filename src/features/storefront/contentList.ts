import { fetchList } from '@/core/api/fetchList';
import type { ListParams, ListQuery } from '@/core/api/listQuery';

export function fetchPage<Row>(path: string, { page = 1, limit = 20 }: ListParams, query: ListQuery) {
  return fetchList<Row>(path, { page, limit, ...query });
}

import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';
import { buildLegacyListQuery, type ListParams, type ListQuery, parseLegacyListResponse } from '@/core/api/listQuery';

/** One page of a list of the online store. */
export async function fetchPage<Row>(path: string, { page = 1, limit = 20 }: ListParams, query: ListQuery) {
  const reply = await apiRequest(`${path}?${buildLegacyListQuery({ page, limit, ...query })}`);
  // A refusal must not look like a shop that has written nothing yet.
  return parseLegacyListResponse({ ...reply, data: listOf<Row>(reply, 'Unable to load the list') });
}

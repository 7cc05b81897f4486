import { apiRequest } from './client';
import { buildLegacyListQuery, type ListQuery, parseLegacyListResponse } from './listQuery';

/** One page of a resource's list, and how many rows there are in all. */
export const fetchList = async <Row>(path: string, query: ListQuery, signal?: AbortSignal) =>
  parseLegacyListResponse(await apiRequest<Row[]>(`${path}?${buildLegacyListQuery(query)}`, { signal }));

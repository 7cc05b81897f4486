import { apiRequest } from './client';
import { buildLegacyListQuery, type ListQuery, parseLegacyListResponse } from './listQuery';

export const fetchList = async <Row>(path: string, query: ListQuery, signal?: AbortSignal) =>
  parseLegacyListResponse(await apiRequest<Row[]>(`${path}?${buildLegacyListQuery(query)}`, { signal }));

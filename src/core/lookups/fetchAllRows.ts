import { apiRequest } from '@/core/api/client';
import { ensureSuccess } from '@/core/api/productResponse';
import { rowsOf } from '@/lib/net/responseBody';

/** Returns all rows of a table that are not deleted. */
export async function fetchAllRows<Row>(resource: string, orderBy: string, fallback: string, select?: string): Promise<Row[]> {
  const path = `${resource}?deleted_at:isNull=true&limit=0&orderBy=${orderBy}${select ? `&$select=${select}` : ''}`;
  return rowsOf(ensureSuccess<Row[]>(await apiRequest(path), fallback));
}

import { useLocaleStore } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import '@/texts/crud';
import { apiRequest } from './client';
import { listOf } from './envelope';
import { buildLegacyListQuery, type ListQuery } from './listQuery';

/** Re-reads a record. Use this before a write that must send all fields of the record. */
export async function fetchRowNow<Row extends { id: number }>(
  path: string,
  id: number,
  columns?: Pick<ListQuery, 'select' | 'relations' | 'relationsType'>,
): Promise<Row> {
  const filters = { 'id:eq': id, 'deleted_at:isNull': true };
  const rows = listOf<Row>(await apiRequest(`${path}?${buildLegacyListQuery({ limit: 0, ...columns, filters })}`), '');
  return throwIfDeleted(rows.find((row) => Number(row.id) === Number(id)));
}

export function throwIfDeleted<Row>(row: Row | null | undefined): Row {
  if (!row) throw new Error(t(useLocaleStore.getState().locale, 'crud.gone'));
  return row;
}

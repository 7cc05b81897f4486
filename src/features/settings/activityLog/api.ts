/*
 * Loads one page of audit log entries and turns a refusal into an error class of its own, which
 * the screen recognises with `instanceof`. The query settings below rely on the same class to
 * avoid pointless retries.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { classifyApiError } from '@/core/api/codedError';
import { listOf } from '@/core/api/envelope';
import { ranOutOfTime } from '@/core/api/send';
import { withQuery } from '@/core/api/withQuery';
import { num } from '@/lib/numbers/number';

export type AuditLogEntry = {
  id: number | string;
  summary?: string | null;
  actor_name?: string | null;
  actor_role?: string | null;
  action?: string | null;
  resource?: string | null;
  resource_id?: number | string | null;
  /**
   * The format varies, and `describeChanges` makes sense of it.
   */
  changes?: unknown;
  created_at?: string | null;
};

/** The back end cannot search, so `search` is not sent. A new search text only re-reads the same entries. */
export type AuditLogQuery = { page?: number; limit?: number; action?: string; resource?: string; search?: string };
export type AuditLogPage = { rows: AuditLogEntry[]; total: number };

export class AuditLogForbiddenError extends Error {
  name = 'AuditLogForbiddenError';

  constructor(message?: string) {
    super(message || 'Forbidden');
  }
}

async function fetchAuditLogs({ page = 1, limit = 20, action, resource }: AuditLogQuery): Promise<AuditLogPage> {
  const response = await apiRequest(withQuery('audit-logs', { page, per_page: limit, action, resource })).catch((error) => {
    throw classifyApiError(error).forbidden ? new AuditLogForbiddenError(error.message) : error;
  });
  // A refusal can also arrive as a normal response, which the `catch` above does not see.
  if (response.status === false && response.code === 'FORBIDDEN') throw new AuditLogForbiddenError(response.message);
  const rows = listOf<AuditLogEntry>(response, 'Unable to load activity log');
  const { total, total_pages, last_page } = response.meta ?? {};
  // Without a total, the page count gives an upper bound: 3 pages of 20 count as 60, which still
  // yields 3 pages. The last resort is the number of rows received.
  return { rows, total: num(total) || num(total_pages ?? last_page) * limit || rows.length };
}

export const useAuditLogsQuery = (query: AuditLogQuery, enabled = true) =>
  useQuery({
    queryKey: ['audit-logs', query] as const,
    queryFn: () => fetchAuditLogs(query),
    enabled,
    // Allows two retries, so three attempts in total. A refusal or a timeout ends the query at
    // once.
    retry: (failures, error) => failures < 2 && !(error instanceof AuditLogForbiddenError) && !ranOutOfTime(error),
    // Keep the rows visible during the re-read, because the app itself searches in these rows.
    placeholderData: (rows, before) => (before?.queryKey[1].page === query.page ? rows : undefined),
  });

import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { ApiError } from '@/core/api/envelope';
import { ranOutOfTime } from '@/core/api/send';
import { withQuery } from '@/core/api/withQuery';
import type {
  AnalyticsRange,
  AnalyticsReply,
  AnalyticsReport,
  ProductPerformance,
  ProductSort,
  SourceDim,
  SourcePerformance,
} from './records';

const ROOT = 'storefront-analytics';

export class StorefrontAnalyticsError extends Error {
  name = 'StorefrontAnalyticsError';

  constructor(
    message: string,
    readonly kind: 'forbidden' | 'other',
  ) {
    super(message);
  }
}

export const classifyAnalyticsError = (status: number | undefined, message: string, code?: unknown) =>
  String(code).toUpperCase() === 'ROLE_FORBIDDEN' || status === 403 || /forbidden|not allowed/i.test(message)
    ? 'forbidden'
    : 'other';

export const isRefused = (error: unknown) => error instanceof StorefrontAnalyticsError && error.kind === 'forbidden';

export const retryUnlessRefused = (failures: number, error: Error) => failures < 2 && !isRefused(error) && !ranOutOfTime(error);

async function fetchAnalytics<Data>(path: string, fallback: string): Promise<AnalyticsReply<Data>> {
  const response = await apiRequest<Data | null>(path).catch((error) => {
    if (!(error instanceof ApiError)) throw error;
    throw new StorefrontAnalyticsError(error.message, classifyAnalyticsError(error.status, error.message));
  });
  if (response.status !== false && response.data !== undefined) return { data: response.data, meta: response.meta ?? {} };
  const message = response.message || fallback;
  throw new StorefrontAnalyticsError(message, classifyAnalyticsError(undefined, message, response.code));
}

function useAnalytics<Data>(
  name: string,
  selectedRange: AnalyticsRange,
  extraParams: Record<string, string>,
  fallback: string,
  enabled = true,
) {
  const period: Record<string, string> =
    selectedRange.range === 'custom'
      ? { range: 'custom', from: selectedRange.from ?? '', to: selectedRange.to ?? '' }
      : { range: selectedRange.range };
  const limit = name === 'report' ? null : 10;
  return useQuery({
    queryKey: [ROOT, name, ...Object.values(extraParams), ...Object.values(period)],
    queryFn: () => fetchAnalytics<Data>(withQuery(`${ROOT}/${name}`, { ...period, ...extraParams, limit }), fallback),
    staleTime: 120_000,
    retry: retryUnlessRefused,
    enabled,
  });
}

export const useStorefrontAnalyticsReport = (range: AnalyticsRange) =>
  useAnalytics<AnalyticsReport>('report', range, {}, 'Unable to load storefront analytics');

export const useStorefrontAnalyticsProducts = (range: AnalyticsRange, sort: ProductSort, enabled: boolean) =>
  useAnalytics<ProductPerformance[]>('products', range, { sort }, 'Unable to load top products', enabled);

export const useStorefrontAnalyticsSources = (range: AnalyticsRange, dim: SourceDim, enabled: boolean) =>
  useAnalytics<SourcePerformance[]>('sources', range, { dim }, 'Unable to load traffic sources', enabled);

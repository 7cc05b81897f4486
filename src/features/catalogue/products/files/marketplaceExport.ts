import { apiRequest, apiRequestText } from '@/core/api/client';
import { withQuery } from '@/core/api/withQuery';
import { rowsOf } from '@/lib/net/responseBody';
import { localDate } from '@/lib/time/dates';
import { exportCsv } from '@/platform/files/shareFile';

export const MARKETPLACE_OPTIONS = [
  { key: 'shopee', label: 'Shopee' },
  { key: 'tokopedia', label: 'Tokopedia & TikTok Shop' },
] as const;
export type Marketplace = (typeof MARKETPLACE_OPTIONS)[number]['key'];

/** The products to export: those in `ids`, or all products that match the search and status if there are no ids. */
export type ExportScope = { ids?: number[]; search?: string; status?: string };

export type ExportPreview = {
  products: number;
  rows: number;
  warnings?: { code: string }[];
  /** The names of the fields that are missing in the file. The user must fill them in at the marketplace. */
  seller_fills?: string[];
};

const exportPath = (path: string, marketplace: Marketplace, { ids, search, status }: ExportScope) =>
  withQuery(path, { marketplace, ...(ids?.length ? { ids: ids.join(',') } : { search: search?.trim(), status }) });

export async function previewMarketplaceExport(marketplace: Marketplace, scope: ExportScope): Promise<ExportPreview> {
  const response = await apiRequest<ExportPreview>(exportPath('marketplace-export/products/preview', marketplace, scope));
  if (response.status === true && response.data) return response.data;
  throw new Error((response.status !== true && response.message) || 'Could not prepare the export');
}

/** Shares the rows and columns unchanged, because only the back end knows the format of each marketplace. */
export async function shareMarketplaceExport(marketplace: Marketplace, scope: ExportScope) {
  const text = await apiRequestText(exportPath('marketplace-export/products', marketplace, scope));
  await exportCsv(`${marketplace === 'tokopedia' ? 'tokopedia-tiktok' : 'shopee'}-products-${localDate()}.csv`, text);
}

export function countWarnings({ warnings }: ExportPreview): [code: string, count: number][] {
  const counts = new Map<string, number>();
  for (const { code } of rowsOf(warnings)) counts.set(code, (counts.get(code) ?? 0) + 1);
  return [...counts];
}

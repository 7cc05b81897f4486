import { useQueryClient } from '@tanstack/react-query';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { parseCsv } from '@/lib/text/csv';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { CsvUploadSheet, csvFault } from '@/ui/CsvUploadSheet';
import { CrudFieldHint } from '@/ui/fields/CrudField';
import { Notice } from '@/ui/tiles/Notice';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/products';
import { type BulkResult, productOptionsQuery, useBulkCreateProductsMutation } from '../api';
import { useProductFacts } from '../useProductFacts';
import { productsOfRows } from './bulkUpload';

const EXAMPLE = 'product_name,category,price\nKopi Susu,Minuman,15000';
const FURTHER_COLUMNS = ['sku', 'barcode', 'discount_price', 'discount_percent', 'weight', 'description', 'notes', 'status'];

export function BulkUploadSheet(sheet: { open: boolean; onClose: () => void }) {
  const t = useT();
  const locale = useLocale();
  const toast = useToast();
  const cache = useQueryClient();
  const shopFacts = useProductFacts();
  const bulkCreate = useBulkCreateProductsMutation();
  const columns = [shopFacts.stockPlace === 'form' && 'stock', shopFacts.hasSellers && 'seller', ...FURTHER_COLUMNS].filter(
    Boolean,
  );

  const summaryOf = ({ created, failed }: BulkResult) =>
    t(failed.length > 0 ? 'products.bulk.partial' : 'products.bulk.done', { n: created, f: failed.length });

  async function saveBulkUpload(text: string) {
    const fault = csvFault(text, locale);
    if (fault) throw new Error(fault);
    const { rows } = parseCsv(text);
    if (rows.length === 0) throw new Error('Please paste CSV content or upload a CSV file first.');
    // Re-read the categories, because the user may have created a missing category since the last upload.
    const options = await cache.fetchQuery({ ...productOptionsQuery, staleTime: 0 });
    const { products, unusedColumns } = productsOfRows(rows, { ...options, ...shopFacts }, locale);
    const result = await bulkCreate(products);
    toast[result.failed.length > 0 ? 'warning' : 'success'](summaryOf(result));
    return { ...result, unusedColumns };
  }

  return (
    <CsvUploadSheet
      {...sheet}
      title={t('products.bulk.title')}
      example={EXAMPLE}
      upload={saveBulkUpload}
      failedText="Unable to import products."
      showResult={(result) => (
        <Notice tone={result.failed.length > 0 ? 'warning' : 'success'}>
          <Txt v="smallBold">{summaryOf(result)}</Txt>
          {result.unusedColumns.length > 0 && (
            <Txt v="small">{t('products.bulk.unused', { columns: result.unusedColumns.join(', ') })}</Txt>
          )}
          {result.failed.map(({ row, product_name, message }, i) => (
            <Txt key={i} v="small">
              {joinWithDots(row && t('products.bulk.row', { n: row }), product_name, message)}
            </Txt>
          ))}
        </Notice>
      )}
    >
      <CrudFieldHint>{t('products.bulk.columns', { columns: columns.join(', ') })}</CrudFieldHint>
      <CrudFieldHint>{t('products.bulk.numbers')}</CrudFieldHint>
    </CsvUploadSheet>
  );
}

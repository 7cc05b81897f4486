import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatDay } from '@/lib/time/dates';
import { BentoRow, BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ListLayout } from '@/ui/crud/ListLayout';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import '@/texts/stock/stockRecords';
import { type StockSaleRecord, useStockSalesQuery } from './api';
import { saleStatusText } from './rules';

export function StockSalesScreen() {
  const t = useT();
  const [search, setSearch] = useState('');
  const { page, rows, state, pull, button } = useGrowingList(useStockSalesQuery, search);

  return (
    <ListLayout
      pull={pull}
      summary={
        <BentoTile
          tone="accent"
          icon="monitor"
          label={t('stockSales.label')}
          value={String(page?.total ?? '–')}
          caption={t('stockSales.caption')}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('stockSales.search') }}
      state={{
        ...state,
        errorTitle: t('stockSales.loadFailed'),
        emptyIcon: 'monitor',
        emptyTitle: t('stockSales.emptyTitle'),
        emptyDescription: t('stockSales.emptyDesc'),
      }}
      rows={<BentoRows rows={rows} Row={SaleRow} />}
    >
      {button}
    </ListLayout>
  );
}

function SaleRow({ row: { customers, stocks: unit } }: { row: StockSaleRecord }) {
  const t = useT();
  const locale = useLocale();
  const title = unit?.products?.product_name || t('stockRecord.noProduct');
  return (
    <BentoRow
      leading={<BentoThumb uri={unit?.products?.product_images?.[0]?.url} name={title} />}
      title={title}
      lines={[
        joinWithDots(unit?.product_variants?.product_variant_name, customers?.fullname || t('stockSales.noCustomer')),
        joinWithDots(unit?.sales_no && `#${unit.sales_no}`, unit?.sold_date && formatDay(unit.sold_date, locale)),
      ]}
      trailing={
        <StatusChip
          label={saleStatusText(unit?.status, locale)}
          tone={unit?.status?.toLowerCase() === 'sold' ? 'success' : 'lavender'}
        />
      }
    />
  );
}

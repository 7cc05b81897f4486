import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { STOCK_STATUS } from '@/core/shop/codes';
import { compactIdrLong } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { searchByCode } from '@/lib/text/search';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useKeepPrevious } from '@/ui/crud/paging';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/stock/stockRecords';
import { type StockUnitRecord, stockUnitRecord, useDeleteStockMutation, useStocksQuery } from './api';
import { recordTitle, saleOf, sellingPrice, unitStatusText, unitStatusTexts, unitStatusTone } from './rules';
import { StockUnitForm } from './StockUnitForm';

/** Lists single pieces of goods, each with its own status. */
export function StocksScreen() {
  const t = useT();
  const locale = useLocale();
  const [search, setSearch] = useState('');
  const [status, setStatus] = useState<string>();
  const { page, optionsQuery, rows, state, pull, button } = useGrowingList(
    useStocksQuery,
    searchByCode(search, unitStatusTexts(locale)),
    {
      status,
    },
  );
  const products = useKeepPrevious(page?.products);
  const form = useRecordForm(stockUnitRecord);
  const filtered = !!search || !!status;

  const add = () => form.open();
  const menu = useRowMenu({
    kind: 'stock',
    nameOf: (unit) => unit.products?.product_name,
    titleOf: (unit) => recordTitle(unit, t('stockRecord.noProduct')),
    onEdit: form.edit,
    onDelete: useDeleteStockMutation(),
    deletedMessage: t('stocks.deleted'),
  });

  return (
    <ListLayout
      pull={pull}
      add={{ label: t('stocks.add'), onPress: add }}
      summary={
        <BentoTile
          tone="accent"
          icon="package"
          label={t('stocks.units')}
          value={String(page?.total ?? '–')}
          caption={t('stocks.unitsCaption')}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('stocks.search') }}
      belowSearch={
        <FilterChips
          options={[undefined, ...Object.values(STOCK_STATUS)].map((key) => ({
            key,
            label: key ? unitStatusText(key, locale) : t('stocks.all'),
          }))}
          value={status}
          onChange={setStatus}
        />
      }
      state={{
        ...state,
        errorTitle: t('stocks.loadFailed'),
        emptyIcon: 'package',
        emptyTitle: t('stocks.emptyTitle'),
        emptyDescription: t(filtered ? 'stocks.noMatch' : 'stocks.emptyDesc'),
        emptyActionLabel: filtered ? undefined : t('stocks.add'),
        onEmptyAction: add,
      }}
      rows={<BentoRows rows={rows} Row={UnitRow} onEdit={form.edit} onMenu={menu.open} />}
    >
      {button}

      <StockUnitForm form={form} products={products} optionsQuery={optionsQuery} />
      {menu.sheets}
    </ListLayout>
  );
}

function UnitRow(props: MenuRowProps<StockUnitRecord>) {
  const t = useT();
  const locale = useLocale();
  const unit = props.row;
  const tone = unitStatusTone(unit.status);
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="package" tone={tone === 'neutral' ? 'soft' : tone} />}
      title={recordTitle(unit, t('stockRecord.noProduct'))}
      lines={[
        saleOf(unit, locale) ?? t('stocks.notSold'),
        t('stocks.prices', { cost: compactIdrLong(num(unit.stock_in?.price)), sell: compactIdrLong(sellingPrice(unit)) }),
        <StatusChip key="status" label={unitStatusText(unit.status, locale)} tone={tone} />,
      ]}
    />
  );
}

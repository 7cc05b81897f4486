import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { compactIdrLong, formatIdr } from '@/lib/numbers/money';
import { formatCount, num, sumOf } from '@/lib/numbers/number';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import '@/texts/stock/stockRecords';
import { type StockInRecord, stockInRecord, useDeleteStockInMutation, useStockInQuery } from './api';
import { recordTitle } from './rules';
import { StockInForm } from './StockInForm';

export function StockInScreen() {
  const t = useT();
  const locale = useLocale();
  const [search, setSearch] = useState('');
  const { page, optionsQuery, rows, state, pull, button } = useGrowingList(useStockInQuery, search);
  const form = useRecordForm(stockInRecord);

  const add = () => form.open();
  const menu = useRowMenu({
    kind: 'stock-in',
    nameOf: (record) => record.products?.product_name,
    titleOf: (record) => recordTitle(record, t('stockRecord.noProduct')),
    onEdit: form.edit,
    onDelete: useDeleteStockInMutation(),
    deletedMessage: t('stockIn.deleted'),
  });
  const sum = (field: 'qty' | 'total_price') => sumOf(rows, (row) => num(row[field]));

  return (
    <ListLayout
      pull={pull}
      add={{ label: t('stockIn.add'), onPress: add }}
      summary={
        <BentoTile
          tone="accent"
          icon="inbox"
          label={t('stockIn.receipts')}
          value={String(page?.total ?? '–')}
          caption={page && t('stockIn.costShown', { n: formatCount(sum('qty'), locale), v: compactIdrLong(sum('total_price')) })}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('stockIn.search') }}
      state={{
        ...state,
        errorTitle: t('stockIn.loadFailed'),
        emptyTitle: t('stockIn.emptyTitle'),
        emptyDescription: t(search ? 'stockIn.noMatch' : 'stockIn.emptyDesc'),
        emptyActionLabel: search ? undefined : t('stockIn.add'),
        onEmptyAction: add,
      }}
      rows={<BentoRows rows={rows} Row={StockInRow} onEdit={form.edit} onMenu={menu.open} />}
    >
      {button}

      <StockInForm form={form} lists={page} optionsQuery={optionsQuery} />
      {menu.sheets}
    </ListLayout>
  );
}

function StockInRow(props: MenuRowProps<StockInRecord>) {
  const t = useT();
  const { color } = useUi();
  const { suppliers, qty, price, total_price } = props.row;
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="inbox" tone="success" />}
      title={recordTitle(props.row, t('stockRecord.noProduct'))}
      lines={[
        suppliers?.supplier_name || t('stockIn.noSupplier'),
        `${num(qty)} × ${formatIdr(num(price))}`,
        <Txt key="total" v="smallBold" color={color.success} numberOfLines={1}>
          {formatIdr(num(total_price))}
        </Txt>,
      ]}
    />
  );
}

import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { compactIdrLong, formatCurrency, formatIdr, unbroken } from '@/lib/numbers/money';
import { num, sumOf } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatDay } from '@/lib/time/dates';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import '@/texts/common';
import '@/texts/money/fixedAssets';
import { AssetForm } from './AssetForm';
import { assetRecord, type FixedAssetRecord, isInUse, useDeleteInventoryMutation, useInventoryQuery } from './api';

/** The list of the shop's equipment. */
export function InventoryScreen() {
  const t = useT();
  const [search, setSearch] = useState('');
  const { page, rows, state, pull, button } = useGrowingList(useInventoryQuery, search);
  const form = useRecordForm(assetRecord);

  const menu = useRowMenu({
    nameOf: (asset) => asset.inventory_name || t('inventory.unnamed'),
    onEdit: form.edit,
    onDelete: useDeleteInventoryMutation(),
  });

  const totalValue = sumOf(rows, (asset) => num(asset.current_value));
  const isSearching = search.trim() !== '';
  return (
    <ListLayout
      pull={pull}
      add={{ label: t('inventory.add'), onPress: () => form.open() }}
      summary={
        <BentoTile
          tone="accent"
          icon="archive"
          label={t('inventory.equipment')}
          value={String(page?.total ?? '–')}
          unit={page && t('inventory.assets')}
          caption={page && t('inventory.valueShown', { v: formatIdr(totalValue) })}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('inventory.search') }}
      state={{
        ...state,
        errorTitle: t('inventory.loadFailed'),
        emptyIcon: isSearching ? 'search' : 'package',
        emptyTitle: t(isSearching ? 'common.noResults' : 'inventory.emptyTitle'),
        emptyDescription: t(isSearching ? 'inventory.noMatch' : 'inventory.emptyDesc'),
      }}
      rows={<BentoRows rows={rows} Row={AssetRow} onEdit={form.edit} onMenu={menu.open} />}
    >
      {button}

      <AssetForm form={form} />
      {menu.sheets}
    </ListLayout>
  );
}

function AssetRow(props: MenuRowProps<FixedAssetRecord>) {
  const t = useT();
  const locale = useLocale();
  const { inventory_name, buy_date, buy_price, current_value } = props.row;
  const inUse = isInUse(props.row);
  const price = `${t('inventory.cost')} ${unbroken(compactIdrLong(num(buy_price)))}`;
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="package" tone={inUse ? 'soft' : 'warning'} />}
      title={inventory_name || t('inventory.unnamed')}
      lines={[
        <Txt key="bought" v="small" numberOfLines={2}>
          {joinWithDots(price, unbroken(formatDay(buy_date, locale)), !inUse && t('common.inactive'))}
        </Txt>,
        `${t('inventory.now')} ${formatCurrency(current_value)}`,
      ]}
    />
  );
}

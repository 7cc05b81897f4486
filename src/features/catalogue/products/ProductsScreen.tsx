import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { isOutOfStock, useStockAlertsQuery } from '@/features/catalogue/products/stockAlertsApi';
import { Button, IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/common';
import '@/texts/catalogue/marketplaceExport';
import '@/texts/catalogue/products';
import { quickRecord, useDeleteProductMutation, useProductOptionsQuery, useProductsQuery } from './api';
import { ProductEditor } from './editor/ProductEditor';
import { useProductEditor } from './editor/useProductEditor';
import { BulkUploadSheet } from './files/BulkUploadSheet';
import { MarketplaceExportSheet } from './files/MarketplaceExportSheet';
import { useExportSelection } from './files/useExportSelection';
import { NO_FILTERS, ProductFilters } from './ProductFilters';
import { ProductRows } from './ProductRows';
import type { ProductRecord } from './productRecord';
import { QuickUpdateForm } from './QuickUpdateForm';

export function ProductsScreen() {
  const t = useT();
  const router = useRouter();
  const [typedSearch, setTypedSearch] = useState('');
  const [filters, setFilters] = useState(NO_FILTERS);
  const [asGrid, setAsGrid] = useState(false);
  const [sheet, setSheet] = useState<'tools' | 'upload' | 'export'>();
  const [warning, setWarning] = useState('');

  const search = useDebouncedValue(typedSearch.trim());
  const { page, rows, state, pull, button } = useGrowingList(useProductsQuery, search, filters);
  const { data: alerts, refetch: refetchAlerts } = useStockAlertsQuery(null);
  const { refetch: refetchOptions } = useProductOptionsQuery();
  const refresh = () => Promise.all([pull.onRefresh(), refetchAlerts(), refetchOptions()]);
  const lowIds = useMemo(
    () => new Set(alerts?.rows.filter((row) => !isOutOfStock(row)).map((row) => Number(row.product_id))),
    [alerts],
  );

  const editor = useProductEditor(setWarning);
  const quickForm = useRecordForm(quickRecord);
  const selection = useExportSelection();
  const isFiltered = filters.status !== 'all' || filters.discounted || filters.categoryId !== null;
  const closeSheet = () => setSheet(undefined);

  const menu = useRowMenu<ProductRecord>({
    kind: 'product',
    nameOf: (product) => product.product_name,
    onEdit: editor.openEditModal,
    onDelete: useDeleteProductMutation(),
    more: (product) => [
      {
        key: 'quick',
        icon: 'zap',
        label: t(editor.shopFacts.stockPlace === 'form' ? 'products.quickPriceStock' : 'products.quickPrice'),
        onPress: () => quickForm.edit(product),
      },
      {
        key: 'variants',
        icon: 'layers',
        label: t('products.variants'),
        onPress: () => router.push(`/product-variants?id=${product.id}`),
      },
    ],
  });
  const tools: CrudAction[] = [
    { key: 'upload', icon: 'upload', label: t('products.bulk.title'), onPress: () => setSheet('upload') },
    { key: 'export', icon: 'share-2', label: t('marketplaceExport.title'), onPress: () => setSheet('export') },
    { key: 'choose', icon: 'check-circle', label: t('products.chooseForExport'), onPress: selection.start },
    { key: 'categories', icon: 'folder', label: t('products.categories'), onPress: () => router.push('/product-categories') },
    { key: 'labels', icon: 'printer', label: t('products.labels'), onPress: () => router.push('/labels') },
  ];

  const fab = selection.isOn ? (
    <CrudFab
      icon="share-2"
      label={t('products.exportChosen', { n: selection.ids.size })}
      disabled={selection.ids.size === 0}
      onPress={() => setSheet('export')}
    />
  ) : (
    <CrudFab label={t('products.add')} onPress={editor.openBlank} />
  );

  return (
    <DashboardFrame refreshing={pull.refreshing} onRefresh={refresh} fab={fab}>
      {!!warning && (
        <Notice tone="warning" icon="alert-triangle">
          <Txt v="smallBold" accessibilityRole="alert">
            {warning}
          </Txt>
          <Button size="sm" variant="surface" label={t('common.close')} onPress={() => setWarning('')} style={styles.dismiss} />
        </Notice>
      )}
      <View style={styles.bar}>
        <View style={styles.grow}>
          <BentoSearch
            value={typedSearch}
            onChangeText={setTypedSearch}
            placeholder={t(editor.shopFacts.hasSellers ? 'products.search' : 'products.searchOwn')}
          />
        </View>
        <IconButton icon="more-vertical" size={48} label={t('products.tools')} onPress={() => setSheet('tools')} />
      </View>
      <ProductFilters value={filters} onChange={setFilters} />
      <View style={styles.bar}>
        <Txt v="smallBold" style={[styles.grow, styles.count]}>
          {page && t('products.count', { n: page.total })}
        </Txt>
        {selection.isOn && <Button size="sm" variant="soft" label={t('products.stopChoosing')} onPress={selection.stop} />}
        <IconButton
          icon={asGrid ? 'list' : 'grid'}
          variant="plain"
          size={36}
          label={t(asGrid ? 'products.asList' : 'products.asGrid')}
          onPress={() => setAsGrid(!asGrid)}
        />
      </View>
      <CrudListState
        {...state}
        errorTitle={t('products.loadFailed')}
        search={search}
        emptyIcon="package"
        emptyTitle={t(isFiltered ? 'common.noResults' : 'products.empty')}
        emptyDescription={t(isFiltered ? 'products.otherFilter' : 'products.emptyHint')}
      >
        <ProductRows
          rows={rows}
          asGrid={asGrid}
          lowIds={lowIds}
          chosenIds={selection.ids}
          selecting={selection.isOn}
          onPress={selection.isOn ? selection.toggle : editor.openEditModal}
          onMenu={menu.open}
        />
      </CrudListState>
      {button}

      <ProductEditor editor={editor} />
      <QuickUpdateForm form={quickForm} />
      {menu.sheets}
      <CrudActionSheet open={sheet === 'tools'} title={t('products.tools')} actions={tools} onClose={closeSheet} />
      <BulkUploadSheet open={sheet === 'upload'} onClose={closeSheet} />
      <MarketplaceExportSheet
        open={sheet === 'export'}
        scope={selection.ids.size > 0 ? { ids: [...selection.ids] } : { search, status: filters.status }}
        onClose={closeSheet}
      />
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
  count: { paddingHorizontal: 4 },
  dismiss: { alignSelf: 'flex-start' },
});

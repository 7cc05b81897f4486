import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useSellerOptionsQuery } from '@/core/lookups/sellerOptions';
import { useMultivendorFlag } from '@/core/shop/multivendor';
import { useIsOwner } from '@/core/shop/roles';
import { useShopType } from '@/core/shop/shopType';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { groupedThousands } from '@/lib/numbers/money';
import { SHIPPING_LABEL } from '@/texts/orders/orderStages';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/orders/sales';
import { useSalesNeedsActionQuery } from './api';
import { daySections } from './daySections';
import { ManualSale } from './manualSale/ManualSale';
import { BLANK_SALE } from './manualSale/manualSaleForm';
import { OrderDays } from './OrderDays';
import { useStageLabel } from './StageChip';
import { OrderSheet } from './sheet/OrderSheet';
import { STAGE_FILTERS, type StageFilter } from './stages';
import { useOpenOrder } from './useOpenOrder';
import { useOrderList } from './useOrderList';

const FILTERS = Object.keys(STAGE_FILTERS) as StageFilter[];

/** The Orders tab. `?id=` opens an order, and each new value of `?new=` opens the form for a manual sale. */
export function SalesScreen() {
  const t = useT();
  const stageLabel = useStageLabel();
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<StageFilter>('all');
  const [sellerId, setSellerId] = useState<number | null>(null);
  const statuses = STAGE_FILTERS[filter];
  const shipping = SHIPPING_LABEL[useShopType()];
  // Some shop types have other names for two filters, such as "Paid" and "Cooking" instead of "To ship" and "Shipped".
  const filterLabel = (key: StageFilter) =>
    shipping && (key === 'paid' || key === 'shipping') ? stageLabel(key) : t(`sales.filter.${key}`);
  const { page, rows, state, pull, button } = useOrderList({ search, statuses, sellerId });
  const total = page?.total;
  const sections = useMemo(() => daySections(rows, statuses), [rows, statuses]);
  const order = useOpenOrder(rows);

  const form = useCrudForm(BLANK_SALE);
  const newParam = String(useLocalSearchParams().new ?? '');
  const handledParam = useRef('');
  useEffect(() => {
    if (!newParam || newParam === handledParam.current) return;
    handledParam.current = newParam;
    form.open();
  });

  return (
    <DashboardFrame {...pull} fab={<CrudFab label={t('sales.new')} onPress={() => form.open()} />}>
      <Figures total={total} isFiltered={!!search || filter !== 'all'} sellerId={sellerId} onFilter={setFilter} />
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('sales.search')} />
      <FilterChips
        options={FILTERS.map((key) => ({ key, label: filterLabel(key), count: key === filter ? total : null }))}
        value={filter}
        onChange={setFilter}
      />
      {useMultivendorFlag() && <SellerFilter value={sellerId} onChange={setSellerId} />}
      <CrudListState
        {...state}
        // While a new filter loads, show placeholders if none of the loaded orders is in the chosen stage.
        isEmpty={state.isEmpty || (state.isOutdated && sections.length === 0)}
        errorTitle={t('sales.loadFailed')}
        emptyIcon="file-text"
        emptyTitle={t('sales.emptyTitle')}
        emptyDescription={t(search ? 'sales.emptyDescription' : 'sales.emptyHint')}
      >
        {sections.length > 0 ? (
          <OrderDays sections={sections} onOpen={order.open} />
        ) : (
          <Txt v="small" style={styles.none}>
            {t(button ? 'sales.noneLoaded' : 'sales.noneInStage')}
          </Txt>
        )}
      </CrudListState>
      {button}

      <OrderSheet sale={order.sale} onClose={order.close} />
      <ManualSale form={form} />
    </DashboardFrame>
  );
}

type FiguresProps = { total?: number; isFiltered: boolean; sellerId: number | null; onFilter: (filter: StageFilter) => void };

function Figures({ total, isFiltered, sellerId, onFilter }: FiguresProps) {
  const t = useT();
  const router = useRouter();
  const { color } = useUi();
  const counts = useSalesNeedsActionQuery(sellerId).data;
  const { paid = 0, proof = 0 } = counts ?? {};
  return (
    <BentoGrid>
      {useIsOwner() && (
        <BentoCell span={2}>
          <BentoTile
            tone="soft"
            icon="shopping-cart"
            label={t('sales.cashier')}
            caption={t('sales.cashierHint')}
            trailing={<Icon name="arrow-right" size={18} color={color.accent} />}
            onPress={() => router.push('/pos')}
          />
        </BentoCell>
      )}
      <BentoCell>
        <BentoTile
          tone={paid + proof > 0 ? 'warning' : 'surface'}
          icon="bell"
          label={t('sales.needAction')}
          value={counts ? String(paid + proof) : '–'}
          caption={t(SHIPPING_LABEL[useShopType()] ? 'sales.needService' : 'sales.needActionHint')}
          onPress={() => onFilter(paid > 0 || proof === 0 ? 'paid' : 'waiting')}
        />
      </BentoCell>
      <BentoCell>
        <BentoTile
          icon="file-text"
          label={t('sales.orders')}
          value={total === undefined ? '–' : groupedThousands(total)}
          caption={t(isFiltered ? 'sales.found' : 'sales.inTotal')}
        />
      </BentoCell>
    </BentoGrid>
  );
}

function SellerFilter(choice: { value: number | null; onChange: (id: number | null) => void }) {
  const t = useT();
  const sellers = useSellerOptionsQuery();
  return (
    <CrudSelectField
      {...choice}
      label={t('sales.sellerFilter')}
      placeholder={t('sales.allSellers')}
      clearLabel={t('sales.allSellers')}
      options={(sellers.data ?? []).map(({ id, display_name }) => ({ value: id, label: display_name || `#${id}` }))}
      optionsQuery={sellers}
      searchable
      allowClear
    />
  );
}

const styles = StyleSheet.create({ none: { textAlign: 'center', paddingVertical: 24 } });

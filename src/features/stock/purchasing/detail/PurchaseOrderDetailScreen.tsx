import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useDay } from '@/kit/hooks/useDay';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { CrudListState } from '@/ui/crud/CrudListState';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import '@/texts/stock/purchasing';
import { usePurchaseOrdersVisible } from '../access';
import { usePurchaseOrderQuery } from '../api';
import { poErrorMessage } from '../errors';
import { PurchasingClosed } from '../PurchasingClosed';
import { LinesCard } from './LinesCard';
import { HeadTile, MoneyCard, SupplierCard } from './OrderCards';
import { PoActions } from './PoActions';
import { ReceiptsCard } from './ReceiptsCard';

export function PurchaseOrderDetailScreen() {
  const t = useT();
  const params = useLocalSearchParams();
  const id = idParam(params.id);
  if (!usePurchaseOrdersVisible()) return <PurchasingClosed heading={t('po.detailTitle')} />;
  if (id === null) return <ClosedPage heading={t('po.detailTitle')} icon="file-text" title={t('po.notFound')} />;
  return <PoDetail key={id} id={id} initialAction={params.action} />;
}

function PoDetail({ id, initialAction }: { id: number; initialAction: unknown }) {
  const t = useT();
  const locale = useLocale();
  const today = useDay(useShopTimezone());
  const { data: po, error, isPending, isFetching, isFetchedAfterMount, refetch } = usePurchaseOrderQuery(id);
  // Do not open the form that the URL asks for while the order is being re-read: the cached order may have old quantities.
  const isCurrent = isFetchedAfterMount || !isFetching;

  return (
    <DashboardFrame
      refreshing={isFetching && !isPending}
      onRefresh={refetch}
      footer={po && <PoActions po={po} today={today} initialAction={isCurrent ? initialAction : undefined} />}
    >
      <CrudListState
        isLoading={isPending}
        skeletonCount={3}
        error={error && new Error(poErrorMessage(error, locale))}
        errorTitle={t('po.loadFailed')}
        onRetry={() => refetch()}
        isEmpty={!po}
      >
        {po && (
          <View style={styles.column}>
            <HeadTile po={po} today={today} />
            <SupplierCard po={po} today={today} />
            <LinesCard po={po} />
            <MoneyCard po={po} today={today} />
            <ReceiptsCard po={po} />
          </View>
        )}
      </CrudListState>
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ column: { gap: 8 } });

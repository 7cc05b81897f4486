import { useLocalSearchParams } from 'expo-router';
import { useT } from '@/core/i18n/translate';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonList, SkeletonSection } from '@/ui/skeleton/layouts';
import '@/texts/stock/transfers';
import { useStockTransferQuery } from '../api';
import { LoadFailed } from '../LoadFailed';
import { TransferDetail } from './TransferDetail';

export function StockTransferDetailScreen() {
  const t = useT();
  const params = useLocalSearchParams();
  const id = idParam(params.id);
  const query = useStockTransferQuery(id ?? 0);

  if (!id) return <ClosedPage heading={t('xfer.detailTitle')} icon="repeat" title={t('xfer.error.notFound')} description="" />;
  if (query.data)
    return <TransferDetail key={id} transfer={query.data} query={query} receiveAtOnce={params.action === 'receive'} />;
  if (query.error) return <LoadFailed error={query.error} onRetry={query.refetch} />;
  return (
    <DashboardFrame>
      <SkeletonSection />
      <SkeletonList count={3} withMedia={false} />
    </DashboardFrame>
  );
}

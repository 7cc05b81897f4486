/*
 * Decides what the transfers page shows: the list, a loading skeleton, a failure with a retry, or
 * a closed page that gives the reason. The order of the checks matters. Stock tracking comes
 * first, so a shop without it gets the closed page even while access is still loading.
 */
import { useT } from '@/core/i18n/translate';
import { useStockTracked } from '@/core/shop/stockTracking';
import { ClosedPage } from '@/ui/ClosedPage';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonList } from '@/ui/skeleton/layouts';
import '@/texts/stock/purchasing';
import '@/texts/stock/transfers';
import { useTransferAccess } from '../access';
import { LoadFailed } from '../LoadFailed';
import { TransferList } from './TransferList';

export function StockTransfersScreen() {
  const t = useT();
  const access = useTransferAccess();
  const tracked = useStockTracked();
  const heading = access.isCashier ? t('xfer.incomingTitle') : undefined;

  if (!tracked)
    return <ClosedPage heading={heading} icon="package" title={t('po.notTrackedTitle')} description={t('po.error.notTracked')} />;
  if (access.loading)
    return (
      <DashboardFrame>
        <SkeletonList count={4} withMedia={false} />
      </DashboardFrame>
    );
  if (access.error) return <LoadFailed error={access.error} onRetry={access.retry} />;
  // Read only once loading and errors are ruled out. Whoever gets past this line has no list to
  // see: owners read about the branches they need, others that there are no transfers yet.
  if (access.visible) return <TransferList access={access} />;
  return (
    <ClosedPage
      heading={heading}
      icon="repeat"
      title={t(access.isOwner ? 'xfer.needBranchesTitle' : 'xfer.noneYetTitle')}
      description={t(access.isOwner ? 'xfer.needBranchesDescription' : 'xfer.noneYetDescription')}
    />
  );
}

import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { idParam } from '@/lib/links/routeParams';
import { ClosedPage } from '@/ui/ClosedPage';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { SkeletonForm, SkeletonSection } from '@/ui/skeleton/layouts';
import '@/texts/stock/stock';
import '@/texts/stock/transfers';
import { type BranchOption, useTransferAccess } from '../access';
import { useStockTransferQuery } from '../api';
import { LoadFailed } from '../LoadFailed';
import type { TransferWithLines } from '../records';
import { TransferForm } from './TransferForm';
import { branchesFor } from './transferDraft';

export function StockTransferFormScreen() {
  const t = useT();
  const id = idParam(useLocalSearchParams().id);
  const { canManage, loading, error, retry, branchOptions } = useTransferAccess();

  if (!canManage)
    return (
      <ClosedPage
        heading={t(id ? 'xfer.editTitle' : 'xfer.new')}
        title={t('stockAdj.forbiddenTitle')}
        description={t('xfer.error.forbidden')}
      />
    );
  if (loading) return <LoadingPage />;
  if (error) return <LoadFailed error={error} onRetry={retry} />;
  return id ? <EditLoader key={id} id={id} branches={branchOptions} /> : <TransferForm branches={branchOptions} />;
}

function EditLoader({ id, branches }: { id: number; branches: BranchOption[] }) {
  const t = useT();
  const router = useRouter();
  const { data, error, isFetching, refetch } = useStockTransferQuery(id);
  // Keep the draft, because the transfer may stop being a draft while the form is still open.
  const [initialDraft, setInitialDraft] = useState<TransferWithLines>();
  if (!initialDraft && !isFetching && !error && data?.status === 'DRAFT') setInitialDraft(data);

  if (initialDraft) return <TransferForm branches={branchesFor(initialDraft, branches)} existing={initialDraft} />;
  if (isFetching) return <LoadingPage />;
  if (error || !data) return <LoadFailed error={error} onRetry={refetch} />;
  return (
    <ClosedPage
      heading={data.transfer_no}
      icon="edit"
      title={t('xfer.notDraftTitle')}
      description=""
      actionLabel={t('xfer.openDetail')}
      onAction={() => router.dismissTo(`/stock-transfer-detail?id=${id}`)}
    />
  );
}

const LoadingPage = () => (
  <DashboardFrame>
    <SkeletonForm fields={3} />
    <SkeletonSection />
  </DashboardFrame>
);

import { ErrorState } from '@/ui/crud/StateBlocks';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import '@/texts/stock/transfers';
import { useTransferWords } from './useTransferWords';

export function LoadFailed({ error, onRetry }: { error: unknown; onRetry: () => void }) {
  const { t, failureText } = useTransferWords();
  return (
    <DashboardFrame onRefresh={onRetry}>
      <ErrorState title={t('xfer.loadFailed')} description={failureText(error)} onRetry={onRetry} />
    </DashboardFrame>
  );
}

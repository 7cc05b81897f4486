import { useT } from '@/core/i18n/translate';
import { useOwnerBranches } from '@/features/operations/branches/useOwnerBranches';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useReportBusy } from '@/ui/hooks/useBusyFields';
import '@/texts/operations/branches';

type Props = {
  value: number | null;
  onChange: (branchId: number | null) => void;
  /** The text if no branch is chosen, such as "All branches" or "Default branch". */
  noneText: string;
  label?: string;
  helperText?: string;
};

/** Lets the user choose a branch. Renders nothing unless the user is an owner with more than one branch. */
export function BranchSelect({ noneText, ...field }: Props) {
  const t = useT();
  const { options, isLoading, isLoadingError, refetch } = useOwnerBranches();
  // Without a choice, a form would change the stock of the default branch. So the form cannot be saved before the branches load.
  useReportBusy(isLoading);
  if (isLoadingError) return <RetryLine message={t('branches.loadFailed')} onRetry={refetch} />;
  return (
    options.length > 1 && <CrudSelectField {...field} allowClear options={options} placeholder={noneText} clearLabel={noneText} />
  );
}

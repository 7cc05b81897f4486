import { useOwnerBranches } from '@/features/operations/branches/useOwnerBranches';
import { CrudSelectField } from '@/ui/fields/SelectFields';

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
  const { options } = useOwnerBranches();
  return (
    options.length > 1 && <CrudSelectField {...field} allowClear options={options} placeholder={noneText} clearLabel={noneText} />
  );
}

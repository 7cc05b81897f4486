import { useOwnerBranches } from '@/features/operations/branches/useOwnerBranches';
import { CrudSelectField } from '@/ui/fields/SelectFields';

type Props = {
  value: number | null;
  onChange: (branchId: number | null) => void;
  /** What no branch means: all of them, or the default one. */
  none: string;
  label?: string;
  helperText?: string;
};

/** Shows only for an owner with more than one branch. */
export function BranchSelect({ none, ...field }: Props) {
  const { options } = useOwnerBranches();
  return options.length > 1 && <CrudSelectField {...field} allowClear options={options} placeholder={none} clearLabel={none} />;
}

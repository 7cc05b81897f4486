import { useCallback } from 'react';
import { useIsOwner } from '@/core/shop/roles';
import { useBranchesQuery } from './api';

/** Returns the branches as select options, and their names. Only the owner may read them. Other users see "#" and the id. */
export function useOwnerBranches() {
  const { data: branches } = useBranchesQuery({ enabled: useIsOwner() });
  const nameOf = useCallback(
    (id: number | null | undefined) =>
      id ? branches?.find((branch) => Number(branch.id) === Number(id))?.branch_name || `#${id}` : '',
    [branches],
  );
  return { options: (branches ?? []).map(({ id }) => ({ value: Number(id), label: nameOf(id) })), nameOf };
}

import { useCallback } from 'react';
import { useIsOwner } from '@/core/shop/roles';
import { useBranchesQuery } from './api';

/**
 * Returns the branches as choices for a field, and a function that returns the name of a branch. The branches are loaded only
 * for the owner. Without them, there are no choices, and the name is "#" with the id.
 */
export function useOwnerBranches() {
  const { data: branches } = useBranchesQuery({ enabled: useIsOwner() });
  const nameOf = useCallback(
    (id: number | null | undefined) =>
      id ? branches?.find((branch) => Number(branch.id) === Number(id))?.branch_name || `#${id}` : '',
    [branches],
  );
  return { options: (branches ?? []).map(({ id }) => ({ value: Number(id), label: nameOf(id) })), nameOf };
}

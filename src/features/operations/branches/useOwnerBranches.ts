import { useCallback } from 'react';
import { useIsOwner } from '@/core/shop/roles';
import { useBranchesQuery } from './api';

/** Loads the branches only for the owner. For other users, `nameOf(7)` returns "#7". */
export function useOwnerBranches() {
  const { data: branches, isLoading, isLoadingError, refetch } = useBranchesQuery({ enabled: useIsOwner() });
  const nameOf = useCallback(
    (id: number | null | undefined) =>
      id ? branches?.find((branch) => Number(branch.id) === Number(id))?.branch_name || `#${id}` : '',
    [branches],
  );
  const options = (branches ?? []).map(({ id }) => ({ value: Number(id), label: nameOf(id) }));
  return { options, nameOf, isLoading, isLoadingError, refetch };
}

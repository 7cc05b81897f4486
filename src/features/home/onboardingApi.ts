import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { containsRowsOf } from '@/core/api/readAgain';

export type OnboardingStep = {
  key: string;
  label?: string | null;
  description?: string | null;
  /** The page of this step in the web dashboard. */
  href?: string | null;
  done?: unknown;
};

export type OnboardingChecklist = {
  steps: OnboardingStep[];
  done_count: number;
  total: number;
  completed: boolean;
  dismissed: boolean;
};

export const ONBOARDING_QUERY_KEY = ['onboarding'];

export const isStepDone = ({ done }: OnboardingStep): boolean => Number(done) === 1;

/** Whether the home page shows the checklist. */
export const isChecklistVisible = ({ steps, completed, dismissed }: OnboardingChecklist): boolean =>
  steps.length > 0 && !completed && !dismissed;

export function toOnboardingChecklist(
  response?: Partial<Record<keyof OnboardingChecklist, unknown>> | null,
): OnboardingChecklist {
  const steps: OnboardingStep[] = Array.isArray(response?.steps) ? response.steps : [];
  return {
    steps,
    done_count: Number(response?.done_count ?? steps.filter(isStepDone).length) || 0,
    total: Number(response?.total ?? steps.length) || 0,
    completed: Boolean(response?.completed),
    dismissed: Boolean(response?.dismissed),
  };
}

/** The first steps of a new shop. The back end decides which steps are done. */
export const useOnboardingQuery = () =>
  useQuery({
    queryKey: ONBOARDING_QUERY_KEY,
    queryFn: async () => toOnboardingChecklist(dataOf(await apiRequest('onboarding'), 'Unable to load onboarding')),
    meta: containsRowsOf('shop-profile', 'products', 'payment-methods', 'sales'),
    // The home page does not show a completed checklist, so do not re-read it after each order.
    enabled: ({ state }) => !state.data?.completed,
  });

/** Hides the checklist, or shows it again. The page changes at once, and changes back if the request fails. */
export function useSetOnboardingDismissedMutation() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: async (dismissed: boolean) => {
      const response = await apiRequest(dismissed ? 'onboarding/dismiss' : 'onboarding/restore', { method: 'PUT' });
      return dataOf(response, dismissed ? 'Unable to hide the checklist' : 'Unable to restore the checklist');
    },
    onMutate: async (dismissed) => {
      await cache.cancelQueries({ queryKey: ONBOARDING_QUERY_KEY });
      const previousChecklist = cache.getQueryData<OnboardingChecklist>(ONBOARDING_QUERY_KEY);
      if (previousChecklist) cache.setQueryData(ONBOARDING_QUERY_KEY, { ...previousChecklist, dismissed });
      return previousChecklist;
    },
    onError: (_error, _dismissed, previousChecklist) => {
      if (previousChecklist) cache.setQueryData(ONBOARDING_QUERY_KEY, previousChecklist);
    },
    // Do not await the re-read, because the caller only needs the result of the write.
    onSettled: () => void cache.invalidateQueries({ queryKey: ONBOARDING_QUERY_KEY }),
  });
}

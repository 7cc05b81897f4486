import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { madeOf } from '@/core/api/readAgain';

export type OnboardingStep = {
  key: string;
  label?: string | null;
  description?: string | null;
  /** Its page in the web dashboard. */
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

export function toOnboardingChecklist(reply?: Partial<Record<keyof OnboardingChecklist, unknown>> | null): OnboardingChecklist {
  const steps: OnboardingStep[] = Array.isArray(reply?.steps) ? reply.steps : [];
  return {
    steps,
    done_count: Number(reply?.done_count ?? steps.filter(isStepDone).length) || 0,
    total: Number(reply?.total ?? steps.length) || 0,
    completed: Boolean(reply?.completed),
    dismissed: Boolean(reply?.dismissed),
  };
}

/** The first steps of a new shop, as the back end ticks them off. */
export const useOnboardingQuery = () =>
  useQuery({
    queryKey: ONBOARDING_QUERY_KEY,
    queryFn: async () => toOnboardingChecklist(dataOf(await apiRequest('onboarding'), 'Unable to load onboarding')),
    meta: madeOf('shop-profile', 'products', 'payment-methods', 'sales'),
    // Once it is done it stays done, and is not worth a request after every order.
    enabled: ({ state }) => !state.data?.completed,
  });

/** Hides the checklist, or brings it back. It shows at once, and is undone when the back end refuses. */
export function useSetOnboardingDismissedMutation() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: async (dismissed: boolean) => {
      const reply = await apiRequest(dismissed ? 'onboarding/dismiss' : 'onboarding/restore', { method: 'PUT' });
      return dataOf(reply, dismissed ? 'Unable to hide the checklist' : 'Unable to restore the checklist');
    },
    onMutate: async (dismissed) => {
      await cache.cancelQueries({ queryKey: ONBOARDING_QUERY_KEY });
      const before = cache.getQueryData<OnboardingChecklist>(ONBOARDING_QUERY_KEY);
      if (before) cache.setQueryData(ONBOARDING_QUERY_KEY, { ...before, dismissed });
      return before;
    },
    onError: (_error, _dismissed, before) => {
      if (before) cache.setQueryData(ONBOARDING_QUERY_KEY, before);
    },
    // Nobody waits for the new list to hear whether it went well.
    onSettled: () => void cache.invalidateQueries({ queryKey: ONBOARDING_QUERY_KEY }),
  });
}

import { useRouter } from 'expo-router';
import { useT } from '@/core/i18n/translate';
import { useOnboardingQuery, useSetOnboardingDismissedMutation } from '@/features/home/onboardingApi';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/home/onboarding';

/** Brings back the first steps of a new shop; undefined while they are not hidden, or all done. */
export function useRestoreOnboarding(): (() => Promise<void>) | undefined {
  const t = useT();
  const toast = useToast();
  const router = useRouter();
  const { data: checklist } = useOnboardingQuery();
  const { mutateAsync: setDismissed } = useSetOnboardingDismissedMutation();
  const { run } = useOneAtATime();

  const restoreOnboarding = async () => {
    try {
      await setDismissed(false);
      toast.success(t('onboarding.restored'));
      // The home tab stands below this page: a second one would carry all tabs again.
      router.dismissTo('/');
    } catch {
      toast.error(t('onboarding.restoreFailed'));
    }
  };
  return checklist?.dismissed && !checklist.completed ? () => run(restoreOnboarding) : undefined;
}

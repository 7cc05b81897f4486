import { useRouter } from 'expo-router';
import { useRef } from 'react';
import { useT } from '@/core/i18n/translate';
import { useOnboardingQuery, useSetOnboardingDismissedMutation } from '@/features/home/onboardingApi';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/onboarding';

/** Brings back the first steps of a new shop; undefined while they are not hidden, or all done. */
export function useRestoreOnboarding(): (() => Promise<void>) | undefined {
  const t = useT();
  const toast = useToast();
  const router = useRouter();
  const { data: checklist } = useOnboardingQuery();
  const { mutateAsync: setDismissed } = useSetOnboardingDismissedMutation();
  const running = useRef(false);

  const restoreOnboarding = async () => {
    if (running.current) return;
    running.current = true;
    try {
      await setDismissed(false);
      toast.success(t('onboarding.restored'));
      // The home tab stands below this page: a second one would carry all tabs again.
      router.dismissTo('/');
    } catch {
      toast.error(t('onboarding.restoreFailed'));
    }
    running.current = false;
  };
  return checklist?.dismissed && !checklist.completed ? restoreOnboarding : undefined;
}

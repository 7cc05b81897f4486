import { useNavigation, useRouter } from 'expo-router';
import { useT } from '@/core/i18n/translate';
import { useOnboardingQuery, useSetOnboardingDismissedMutation } from '@/features/home/onboardingApi';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/home/onboarding';

/** If the user has hidden the unfinished first steps of a new shop, returns a function that shows these steps again. */
export function useRestoreOnboarding(): (() => Promise<void>) | undefined {
  const t = useT();
  const toast = useToast();
  const router = useRouter();
  const navigation = useNavigation();
  const { data: checklist } = useOnboardingQuery();
  const { mutateAsync: setDismissed } = useSetOnboardingDismissedMutation();
  const { run } = useOneAtATime();

  const restoreOnboarding = async () => {
    try {
      await setDismissed(false);
      toast.success(t('onboarding.restored'));
      // Go back to the home tab below this page. `push` would create all tabs a second time.
      // Do not close a page that the user has opened in the meantime, because its typed text would be lost.
      if (navigation.isFocused()) router.dismissTo('/');
    } catch {
      toast.error(t('onboarding.restoreFailed'));
    }
  };
  return checklist?.dismissed && !checklist.completed ? () => run(restoreOnboarding) : undefined;
}

import type { NavigationContainerRefWithCurrent } from '@react-navigation/native';
import { useEffect } from 'react';
import { onBackButton } from '@/platform/input/backButton';
import { showShortToast } from '@/pos/data/alerts';
import { exitPos, isHosted } from '@/pos/host/bridge';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';

const SECOND_PRESS_MS = 2000;

/** The phone's "Back" goes back through the till's pages, then leaves the till. */
export function useHardwareBack(navigation: NavigationContainerRefWithCurrent<RootStackParams>) {
  useEffect(() => {
    let hintedAt = -Infinity;
    return onBackButton(() => {
      if (navigation.isReady() && navigation.canGoBack()) return false;
      if (isHosted()) {
        exitPos();
        return true;
      }
      if (performance.now() - hintedAt < SECOND_PRESS_MS) return false;
      hintedAt = performance.now();
      showShortToast('Press back again to exit');
      return true;
    });
  }, [navigation]);
}

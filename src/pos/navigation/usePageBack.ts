import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { onBackButton } from '@/platform/input/backButton';

/**
 * Calls `onBack` for Android's back button while the page is visible. The newest listener is called first. A timer adds this
 * listener, so that it is newer than the listener of the navigation container, which would close the page.
 */
export function usePageBack(onBack: () => void) {
  const latestOnBack = useRef(onBack);
  useLayoutEffect(() => {
    latestOnBack.current = onBack;
  });
  useFocusEffect(
    useCallback(() => {
      let removeListener = () => {};
      const timer = setTimeout(() => {
        removeListener = onBackButton(() => {
          latestOnBack.current();
          return true;
        });
      });
      return () => {
        clearTimeout(timer);
        removeListener();
      };
    }, []),
  );
}

import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { onBackButton } from '@/platform/input/backButton';

/** Calls `onBack` for Android's back button while the page is visible. */
export function usePageBack(onBack: () => void) {
  const latestOnBack = useRef(onBack);
  useLayoutEffect(() => {
    latestOnBack.current = onBack;
  });
  useFocusEffect(
    useCallback(() => {
      let removeListener = () => {};
      // Add this listener after the one of the navigation container, because the newest listener is called first.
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

import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { onBackButton } from '@/platform/input/backButton';

/**
 * Calls `press` for Android's back button while the page is visible. The newest listener is called first, so a timer adds
 * this listener after the listener of the navigation container, which would close the page. A re-render does not add it again.
 */
export function usePageBack(press: () => void) {
  const latest = useRef(press);
  useLayoutEffect(() => {
    latest.current = press;
  });
  useFocusEffect(
    useCallback(() => {
      let stop = () => {};
      const begin = setTimeout(() => {
        stop = onBackButton(() => {
          latest.current();
          return true;
        });
      });
      return () => {
        clearTimeout(begin);
        stop();
      };
    }, []),
  );
}

import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { onBackButton } from '@/platform/input/backButton';

/**
 * Handles Android's back button while the page is visible. Android calls the newest listener first, so this one is added only
 * once: after that of the navigation container, which would close the first page, and before that of any page above this one.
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

import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { onBackButton } from '@/platform/input/backButton';

/**
 * What the phone's way back does on a page that is in sight. Whoever listens last is asked first, so it begins only once: after
 * the till's container, which would just close a page that it starts with, and before any page that comes to lie over the till.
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

import { type RefObject, useEffect, useMemo, useRef } from 'react';
import type { ScrollView, View } from 'react-native';

/** A number is the index of an add-on group. */
type Place = 'options' | 'pass' | number;

/** Scrolls to parts of a column. Measures a part's position only when scrolling, because the content above it changes. */
export function usePlaces(scroller: RefObject<ScrollView | null>) {
  const column = useRef<View>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  return useMemo(() => {
    const views = new Map<Place, View | null>();
    function scrollTo(place: Place) {
      const arrive = (_x: number, y: number) => scroller.current?.scrollTo({ y: Math.max(0, y - 8), animated: true });
      if (column.current) views.get(place)?.measureLayout(column.current, arrive);
    }
    return {
      column,
      ref: (place: Place) => (view: View | null) => void views.set(place, view),
      scrollTo(place: Place, afterMs = 0) {
        clearTimeout(timer.current);
        timer.current = setTimeout(() => scrollTo(place), afterMs);
      },
    };
  }, [scroller]);
}

import { createContext, use, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/** The fields of one scrolling form that show an error, and the way to the first of them. */
export type Marks = { fields: Set<View>; showFirst: () => void };

export const MarksContext = createContext<Marks | null>(null);

/** A ref for a field's box, by which its form finds it while it shows an error. */
export function useMark(isMarked: boolean) {
  const fields = use(MarksContext)?.fields;
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    const field = ref.current;
    if (!isMarked || !field) return;
    fields?.add(field);
    return () => void fields?.delete(field);
  }, [fields, isMarked]);
  return ref;
}

import { createContext, type RefObject, use, useEffect, useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';

/** The fields of one scrolling form that show an error, each with what to scroll to for it, and the way to the first of them. */
export type Marks = {
  fields: Map<View, View>;
  /** The fields whose text is no number, each by the way to have it say so. */
  unread: Set<() => void>;
  showFirst: () => void;
  /** Scrolls to anything else in that form, and leaves so much in sight above it. */
  show: (field: Measurable, roomAbove: number) => void;
};
export type Measurable = Pick<View, 'measureLayout'>;

/** Asked before a form is saved. What is no number says so, in sight. */
export function isReadable(marks: Marks | null): boolean {
  if (!marks?.unread.size) return true;
  for (const tell of marks.unread) tell();
  marks.showFirst();
  return false;
}

export const MarksContext = createContext<Marks | null>(null);

/** A box that is marked as a whole. Its message stands at its foot, so its form scrolls to the box. */
export const MarkedBoxContext = createContext<RefObject<View | null> | null>(null);

/** A ref for a box that its form scrolls to when `isDue` turns true: on a small phone what a tap brings is below the fold. */
export function useBroughtIntoSight(isDue: boolean, roomAbove: number) {
  const marks = use(MarksContext);
  const ref = useRef<View>(null);
  useEffect(() => {
    if (isDue && ref.current) marks?.show(ref.current, roomAbove);
  }, [marks, isDue, roomAbove]);
  return ref;
}

/** A ref for a field's box, by which its form finds it while it shows an error. */
export function useMark(isMarked: boolean) {
  const fields = use(MarksContext)?.fields;
  const box = use(MarkedBoxContext);
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    const field = ref.current;
    if (!isMarked || !field) return;
    fields?.set(field, box?.current ?? field);
    return () => void fields?.delete(field);
  }, [fields, box, isMarked]);
  return ref;
}

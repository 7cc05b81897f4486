import { useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';
import type { Marks, Measurable } from '@/kit/marks';

const ROOM_ABOVE = 16;

/** Every platform has this method; the typings leave it out. */
type Scroller = ScrollView & { getInnerViewRef: () => View | null };

const topOf = (field: Measurable, content: View) =>
  new Promise<number>((resolve) => field.measureLayout(content, (_left, top) => resolve(top)));

/** For what scrolls a form: on a phone the field that stops a save is mostly out of sight. */
export function useMarks() {
  const scrollRef = useRef<Scroller>(null);
  const [marks] = useState((): Marks => {
    const fields = new Map<View, View>();
    async function scroll(targets: Measurable[], roomAbove: number) {
      const content = targets.length > 0 && scrollRef.current?.getInnerViewRef();
      if (!content) return;
      const tops = await Promise.all(targets.map((field) => topOf(field, content)));
      scrollRef.current?.scrollTo({ y: Math.max(0, Math.min(...tops) - roomAbove) });
    }
    // A frame later the errors are drawn; those of a reply may take another.
    return {
      fields,
      unread: new Set(),
      showFirst: () => void requestAnimationFrame(() => requestAnimationFrame(() => scroll([...fields.values()], ROOM_ABOVE))),
      show: (field, roomAbove) => void requestAnimationFrame(() => scroll([field], roomAbove)),
    };
  });
  return { scrollRef, marks };
}

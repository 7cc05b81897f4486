import { useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';
import type { Marks, Measurable } from '@/kit/marks';

const ROOM_ABOVE = 16;

/** All platforms have `getInnerViewRef`, but the type lacks it. */
type Scroller = ScrollView & { getInnerViewRef: () => View | null };

const topOf = (field: Measurable, content: View) =>
  new Promise<number>((resolve) => field.measureLayout(content, (_left, top) => resolve(top)));

/** Lets a form scroll to the fields that prevent a save, because on a phone these fields are often out of view. */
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
    /** Tries again if no field shows an error yet, because on a busy phone the errors appear after several frames. */
    function scrollToFirst(tries: number) {
      requestAnimationFrame(() =>
        requestAnimationFrame(() => {
          if (fields.size > 0) scroll([...fields.values()], ROOM_ABOVE);
          else if (tries > 1) scrollToFirst(tries - 1);
        }),
      );
    }
    return {
      fields,
      unreadable: new Set(),
      showFirst: () => scrollToFirst(10),
      show: (field, roomAbove) => void requestAnimationFrame(() => scroll([field], roomAbove)),
    };
  });
  return { scrollRef, marks };
}

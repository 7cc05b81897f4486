import { use, useEffect } from 'react';
import { MarksContext } from '@/kit/marks';

/** Stands in a page whose form tells of a failed save at its foot: each time, the page goes to the first marked field. */
export function FirstMark({ after }: { after: unknown }) {
  const marks = use(MarksContext);
  useEffect(() => {
    if (after) marks?.showFirst();
  }, [marks, after]);
  return null;
}

import { use, useEffect } from 'react';
import { MarksContext } from '@/kit/marks';

/** Scrolls to the first field with an error when `after` is set, for example to the error of a save. */
export function FirstMark({ after }: { after: unknown }) {
  const marks = use(MarksContext);
  useEffect(() => {
    if (after) marks?.showFirst();
  }, [marks, after]);
  return null;
}

import { use, useEffect } from 'react';
import { MarksContext } from '@/kit/marks';

/**
 * Scrolls to the first field with an error each time `after` gets a new truthy value. Use this on a page that shows the error of
 * a save at the bottom.
 */
export function FirstMark({ after }: { after: unknown }) {
  const marks = use(MarksContext);
  useEffect(() => {
    if (after) marks?.showFirst();
  }, [marks, after]);
  return null;
}

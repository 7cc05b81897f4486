import { useMemo, useState } from 'react';

/** A list works out a place for every product that it is given: it gets so many more as its end comes near. */
const HANDFUL = 240;

/** What a `FlashList` of products is given of them, to be spread into its props. */
export function useReached<Row>(rows: readonly Row[]) {
  const [reach, setReach] = useState(HANDFUL);
  return {
    data: useMemo(() => rows.slice(0, reach), [rows, reach]),
    onEndReached: () => reach < rows.length && setReach(reach + HANDFUL),
    onEndReachedThreshold: 3,
  };
}

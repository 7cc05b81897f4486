import { type Href, useIsFocused, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';

/** Returns `setNextPage`, which opens a page after a write, but not while the user looks at another page. */
export function useNextPage() {
  const router = useRouter();
  const isFocused = useIsFocused();
  const [nextPage, setNextPage] = useState<Href>();
  useEffect(() => {
    // If the next page is open below this page, go back to it instead of opening it twice.
    if (nextPage && isFocused) router.dismissTo(nextPage);
  }, [nextPage, isFocused, router]);
  return { nextPage, setNextPage };
}

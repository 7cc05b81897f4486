import { useCallback, useEffect, useRef, useState } from 'react';

export const ADDED_FLASH_MS = 650;

/** `added` is true for a moment after each `flash`. Pass the product's id if the component is reused for other products. */
export function useAddedFlash(productId?: number): [added: boolean, flash: () => void] {
  const [added, setAdded] = useState<{ productId?: number }>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const flash = useCallback(() => {
    clearTimeout(timer.current);
    setAdded({ productId });
    timer.current = setTimeout(() => setAdded(undefined), ADDED_FLASH_MS);
  }, [productId]);
  return [!!added && added.productId === productId, flash];
}

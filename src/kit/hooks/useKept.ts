import { useLayoutEffect, useRef } from 'react';

/**
 * Returns `value` while a sheet is open. While the sheet closes, returns the last value, so that the content of the sheet does
 * not change. By default, the sheet counts as open while there is a value.
 */
export function useKept<Value>(value: Value, isOpen = value !== undefined && value !== null): Value {
  const kept = useRef(value);
  // Write the ref after the render, because React may discard a render.
  useLayoutEffect(() => {
    if (isOpen) kept.current = value;
  });
  return isOpen ? value : kept.current;
}

import { useLayoutEffect, useRef } from 'react';

/**
 * Returns `value` while a sheet is open, and the last one while the sheet closes, so that its content stays the same. By default,
 * the sheet is open while there is a value.
 */
export function useKept<Value>(value: Value, isOpen = value !== undefined && value !== null): Value {
  const kept = useRef(value);
  // Write the ref after the render, because React may discard a render.
  useLayoutEffect(() => {
    if (isOpen) kept.current = value;
  });
  return isOpen ? value : kept.current;
}

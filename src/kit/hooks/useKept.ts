import { useLayoutEffect, useRef } from 'react';

/**
 * Returns `value` while `isOpen` is true, and afterwards the last of these values. For example, the content of a sheet then does
 * not change while the sheet closes. By default, `isOpen` is true while there is a value.
 */
export function useKept<Value>(value: Value, isOpen = value !== undefined && value !== null): Value {
  const kept = useRef(value);
  // Write the ref after the render, because React may discard a render.
  useLayoutEffect(() => {
    if (isOpen) kept.current = value;
  });
  return isOpen ? value : kept.current;
}

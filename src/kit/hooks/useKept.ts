import { useLayoutEffect, useRef } from 'react';

/** Ignores new values while `isOpen` is false, so that the content of a closing sheet does not change. */
export function useKept<Value>(value: Value, isOpen = value !== undefined && value !== null): Value {
  const kept = useRef(value);
  // Write the ref after the render, because React may discard a render.
  useLayoutEffect(() => {
    if (isOpen) kept.current = value;
  });
  return isOpen ? value : kept.current;
}

/*
 * Keeps a form's texts in one object and binds inputs to them by name.
 */
import { useState } from 'react';

export function useFields<Name extends string>(initial: Record<Name, string>) {
  const [values, setValues] = useState(initial);
  const field = (name: Name) => ({
    value: values[name],
    // Works from the latest state, so changes to two fields before a render both survive.
    onChangeText: (text: string) => setValues((now) => ({ ...now, [name]: text })),
  });
  return { values, setValues, field };
}

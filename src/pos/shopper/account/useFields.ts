import { useState } from 'react';

/** Holds the texts of a form. `field(name)` returns the props of an input. */
export function useFields<Name extends string>(initial: Record<Name, string>) {
  const [values, setValues] = useState(initial);
  const field = (name: Name) => ({
    value: values[name],
    onChangeText: (text: string) => setValues((now) => ({ ...now, [name]: text })),
  });
  return { values, setValues, field };
}

import { useRef, useState } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

/** Error texts by field, in the order of the form. A falsy value means no error. */
type Errors<Name extends string> = { [Field in Name]?: string | false | null };

export function useAuthForm<Name extends string>(
  initialValues: Record<Name, string>,
  findErrors: (values: Record<Name, string>) => Errors<Name>,
) {
  const [values, setValues] = useState(initialValues);
  // After a submit with errors, check the fields while the user types.
  const [checked, setChecked] = useState(false);
  const [backEndErrors, setBackEndErrors] = useState<Errors<Name>>({});
  const inputs = useRef<{ [Field in Name]?: TextInput | null }>({});
  const errors = findErrors(values);

  /** The "next" key of the keyboard moves the focus to `next` and keeps the keyboard open. */
  const field = (name: Name, next?: Name) => ({
    ref: (input: TextInput | null) => {
      inputs.current[name] = input;
    },
    value: values[name],
    onChangeText: (text: string) => {
      setValues((current) => ({ ...current, [name]: text }));
      setBackEndErrors((current) => ({ ...current, [name]: null }));
    },
    error: (checked && errors[name]) || backEndErrors[name],
    ...(next &&
      ({
        returnKeyType: 'next',
        submitBehavior: 'submit',
        onSubmitEditing: () => inputs.current[next]?.focus(),
      } satisfies TextInputProps)),
  });

  /** Shows the errors at their fields and focuses the first one. Returns whether all fields are valid. */
  function validate(): boolean {
    const firstInvalid = (Object.keys(errors) as Name[]).find((name) => errors[name]);
    setChecked(!!firstInvalid);
    setBackEndErrors({});
    if (firstInvalid) inputs.current[firstInvalid]?.focus();
    return !firstInvalid;
  }

  /** Shows the back end's error at a field and focuses the field, which may be far from the button. */
  function showFieldError(name: Name, reason: string) {
    setBackEndErrors({ [name]: reason } as Errors<Name>);
    inputs.current[name]?.focus();
  }

  return { values, field, validate, showFieldError };
}

import { useRef, useState } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

/** Error texts by field, in the order of the form. A falsy value means no error. */
type Errors<Name extends string> = { [Field in Name]?: string | false | null };

/**
 * The fields of a form for users who are not signed in. After a submit with errors, fields are checked while the user types.
 *
 *     const { values, field, validate } = useAuthForm({ email: '', password: '' }, check);
 *     <AuthField {...field('email', 'password')} … />
 */
export function useAuthForm<Name extends string>(
  blank: Record<Name, string>,
  check: (values: Record<Name, string>) => Errors<Name>,
) {
  const [values, setValues] = useState(blank);
  const [checked, setChecked] = useState(false);
  /** The back end's errors by field. An error disappears when the user changes the field. */
  const [refusals, setRefusals] = useState<Errors<Name>>({});
  const inputs = useRef<{ [Field in Name]?: TextInput | null }>({});
  const errors = check(values);

  /** The "next" key of the keyboard moves the focus to `next` and keeps the keyboard open. */
  const field = (name: Name, next?: Name) => ({
    ref: (input: TextInput | null) => {
      inputs.current[name] = input;
    },
    value: values[name],
    onChangeText: (text: string) => {
      setValues((current) => ({ ...current, [name]: text }));
      setRefusals((current) => ({ ...current, [name]: null }));
    },
    error: (checked && errors[name]) || refusals[name],
    ...(next &&
      ({
        returnKeyType: 'next',
        submitBehavior: 'submit',
        onSubmitEditing: () => inputs.current[next]?.focus(),
      } satisfies TextInputProps)),
  });

  /** Shows the errors at their fields and focuses the first one. Returns whether all fields are valid. */
  function validate(): boolean {
    const faulty = (Object.keys(errors) as Name[]).find((name) => errors[name]);
    setChecked(!!faulty);
    setRefusals({});
    if (faulty) inputs.current[faulty]?.focus();
    return !faulty;
  }

  /** Shows the back end's error at a field and focuses the field, which may be far from the button. */
  function refuse(name: Name, reason: string) {
    setRefusals({ [name]: reason } as Errors<Name>);
    inputs.current[name]?.focus();
  }

  return { values, field, validate, refuse };
}

import { useCallback, useRef, useState } from 'react';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { type SubmitOptions, useCrudSubmit } from './useCrudSubmit';

/**
 * The form of a page that opens over its list: what is typed, whether it is open, how its writes go.
 *
 *     const form = useCrudForm({ question: '', answer: '' });
 *     <CrudModal {...form.modal} title="…" onConfirm={() => form.save(write, { validate })}>
 *       <CrudTextField {...form.text('question')} label="…" required />
 */
export function useCrudForm<Values extends object>(blank: Values) {
  type Field = keyof Values & string;
  type FieldOf<Kind> = { [Name in Field]: Values[Name] extends Kind ? Name : never }[Field];
  const copy = useCrudCopy();
  const { submit, reset, clearFieldError, busy, error: lastError, fieldErrors, setFieldErrors } = useCrudSubmit();
  // The call to mend the marked fields ends with the last mark.
  const error = lastError === copy('fixFields') && !Object.values(fieldErrors).some(Boolean) ? null : lastError;
  const [isOpen, setOpen] = useState(false);
  const [values, setValues] = useState(blank);
  const opening = useRef(0);

  /** Without values it opens blank. */
  function open(initial = blank) {
    opening.current += 1;
    reset();
    setValues(initial);
    setOpen(true);
  }
  function close() {
    opening.current += 1;
    reset();
    setOpen(false);
  }

  function set(changes: Partial<Values>) {
    setValues((current) => ({ ...current, ...changes }));
    for (const name of Object.keys(changes)) clearFieldError(name);
  }
  const setOne = <Name extends Field>(name: Name, value: Values[Name]) => set({ [name]: value } as unknown as Partial<Values>);
  const change = useCallback(
    <Name extends Field>(name: Name, how: (value: Values[Name]) => Values[Name]) => {
      setValues((current) => ({ ...current, [name]: how(current[name]) }));
      clearFieldError(name);
    },
    [clearFieldError],
  );

  /** Closes the form when all went well. */
  async function save(write: () => Promise<unknown>, options?: SubmitOptions): Promise<boolean> {
    const mine = opening.current;
    const saved = await submit(write, options);
    // Closed meanwhile, and opened for something else: that one stays.
    if (saved && mine === opening.current) close();
    return saved;
  }

  return {
    values,
    fieldErrors,
    setFieldErrors,
    busy,
    error,
    open,
    close,
    set,
    /** For a list whose rows are changed one by one, also while something runs. It stays the same, for rows that `memo` holds. */
    change,
    save,
    /** Its `current` is another one as soon as the form is closed, or opened for something else. */
    opening,
    modal: { open: isOpen, isSaving: busy, errorMessage: error, onClose: close },
    /** For an input of text. */
    text: <Name extends Field>(name: Name) => ({
      value: values[name],
      error: fieldErrors[name],
      onChangeText: (value: Values[Name]) => setOne(name, value),
    }),
    /** For what has a `value` and an `onChange`: selects, choices, numbers, amounts, days. */
    pick: <Name extends Field>(name: Name) => ({
      value: values[name],
      error: fieldErrors[name],
      onChange: (value: Values[Name]) => setOne(name, value),
    }),
    /** For a `SwitchRow`. */
    toggle: (name: FieldOf<boolean>) => ({
      value: values[name] as boolean,
      error: fieldErrors[name],
      onChange: (value: boolean) => setOne(name, value as Values[typeof name]),
    }),
    /** For a select of several. */
    many: <Name extends FieldOf<readonly unknown[]>>(name: Name) => ({
      values: values[name],
      error: fieldErrors[name],
      onChange: (chosen: Values[Name]) => setOne(name, chosen),
    }),
  };
}

/** For a form that is a component of its own, while its page opens it. */
export type CrudForm<Values extends object> = ReturnType<typeof useCrudForm<Values>>;

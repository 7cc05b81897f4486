import { useCallback, useRef, useState } from 'react';
import { useToast } from '@/ui/toast/ToastProvider';
import { useCrudCopy } from './useCrudCopy';

/** Error texts by field name. An empty one is none. */
export type FieldErrors = Record<string, string | null | undefined>;

type Write = () => Promise<unknown>;
export type SubmitOptions = {
  validate?: () => FieldErrors | null | undefined;
  /** May still be set while the write runs. */
  successMessage?: string | null;
};

const NO_ERRORS: FieldErrors = {};

function failureText(thrown: unknown, fallback: string): string {
  const text = thrown instanceof Error ? thrown.message : thrown;
  return typeof text === 'string' && text !== '' ? text : fallback;
}

/**
 * What a form has to know of its writes: whether one runs, what went wrong, which fields to mend. One for the form of a page,
 * another for its delete confirmation. `useCrudForm` and `useCrudDelete` bring one along.
 */
export function useCrudSubmit() {
  const toast = useToast();
  const copy = useCrudCopy();
  const [error, setError] = useState<string | null>(null);
  const [fieldErrors, setFieldErrors] = useState(NO_ERRORS);
  const [busy, setBusy] = useState(false);
  const running = useRef<Promise<boolean>>(undefined);

  /** Answers what went wrong, if anything. */
  async function run(write: Write, fallback: string): Promise<string | undefined> {
    setError(null);
    setBusy(true);
    try {
      await write();
    } catch (thrown) {
      const text = failureText(thrown, fallback);
      setError(text);
      return text;
    } finally {
      setBusy(false);
    }
  }

  /** On a slow phone a second tap arrives before the form is drawn busy: it gets the outcome of the first and writes nothing. */
  function once(start: () => Promise<boolean>): Promise<boolean> {
    if (running.current && !busy) return running.current;
    const started = start().finally(() => {
      if (running.current === started) running.current = undefined;
    });
    running.current = started;
    return started;
  }

  /** Checks, writes and says so in a toast; a failure stays in `error`. Answers whether it went well, and never throws. */
  const submit = (write: Write, options: SubmitOptions = {}) =>
    once(async () => {
      const found = options.validate?.() ?? NO_ERRORS;
      setFieldErrors(found);
      if (Object.values(found).some(Boolean)) {
        setError(copy('fixFields'));
        return false;
      }
      if ((await run(write, copy('saveFailed'))) !== undefined) return false;
      toast.success(options.successMessage ?? copy('saved'));
      return true;
    });

  /** As `submit`, for a delete: its failure shows in a toast as well. */
  const remove = (write: Write, successMessage?: string | null) =>
    once(async () => {
      const failure = await run(write, copy('deleteFailed'));
      if (failure === undefined) toast.success(successMessage ?? copy('deleted'));
      else toast.error(failure);
      return failure === undefined;
    });

  const reset = useCallback(() => {
    setError(null);
    setFieldErrors(NO_ERRORS);
  }, []);

  const clearFieldError = useCallback((name: string) => {
    setFieldErrors((errors) => (errors[name] ? { ...errors, [name]: undefined } : errors));
  }, []);

  return { error, fieldErrors, busy, submit, remove, reset, setFieldErrors, clearFieldError };
}

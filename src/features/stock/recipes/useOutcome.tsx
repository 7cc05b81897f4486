import { useState } from 'react';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { FieldError, SavedLine } from '@/ui/tiles/FormTile';
import { useFailureText } from './errors';

/** Runs one request at a time and shows its result in `lines`. The request resolves to the success message. */
export function useOutcome() {
  const failureText = useFailureText();
  const { busy, run } = useOneAtATime();
  const [said, setSaid] = useState<{ done?: string; error?: string }>({});
  const clear = () => setSaid({});

  const attempt = (work: () => Promise<string | undefined>) =>
    run(async () => {
      clear();
      setSaid(
        await work().then(
          (done) => ({ done }),
          (thrown) => ({ error: failureText(thrown) }),
        ),
      );
    });

  const lines = (
    <>
      <SavedLine message={said.done} />
      <FieldError message={said.error} />
    </>
  );
  return { busy, attempt, clear, lines };
}

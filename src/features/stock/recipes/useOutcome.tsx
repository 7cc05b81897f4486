import { useState } from 'react';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { FieldError, SavedLine } from '@/ui/tiles/FormTile';
import { useFailureText } from './errors';

/**
 * Returns `attempt` and `resultMessage`. `attempt` runs one request at a time. `resultMessage` shows the text that the request
 * resolved to, or its error.
 */
export function useOutcome() {
  const failureText = useFailureText();
  const { busy, run } = useOneAtATime();
  const [outcome, setOutcome] = useState<{ done?: string; error?: string }>({});
  const clear = () => setOutcome({});

  const attempt = (request: () => Promise<string | undefined>) =>
    run(async () => {
      clear();
      setOutcome(
        await request().then(
          (done) => ({ done }),
          (thrown) => ({ error: failureText(thrown) }),
        ),
      );
    });

  const resultMessage = (
    <>
      <SavedLine message={outcome.done} />
      <FieldError message={outcome.error} />
    </>
  );
  return { busy, attempt, clear, resultMessage };
}

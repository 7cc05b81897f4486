import { useState } from 'react';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { FieldError, SavedLine } from '@/ui/tiles/FormTile';
import { useFailureText } from './errors';

export function useOutcome() {
  const failureText = useFailureText();
  const { busy, run } = useOneAtATime();
  const [outcome, setOutcome] = useState<{ successText?: string; errorText?: string }>({});
  const clear = () => setOutcome({});

  const attempt = (request: () => Promise<string | undefined>) =>
    run(async () => {
      clear();
      setOutcome(
        await request().then(
          (successText) => ({ successText }),
          (thrown) => ({ errorText: failureText(thrown) }),
        ),
      );
    });

  const resultMessage = (
    <>
      <SavedLine message={outcome.successText} />
      <FieldError message={outcome.errorText} />
    </>
  );
  return { busy, attempt, clear, resultMessage };
}

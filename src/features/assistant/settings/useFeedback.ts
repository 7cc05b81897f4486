import type { ApiEnvelope } from '@/core/api/envelope';
import { useT } from '@/core/i18n/translate';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useTimedFeedback } from '@/ui/FeedbackBanner';

export type ShowResult = ReturnType<typeof useFeedback>['showResult'];

/** The feedback line of the page: the result of the last request, with the back end's message if there is one. */
export function useFeedback() {
  const t = useT();
  const [feedback, setFeedback] = useTimedFeedback(3500);

  /** Shows the result of `request`. If `request` fails, throws its error again, so that the caller's form stays open. */
  async function showResult(request: Promise<unknown>, doneKey: string, failedKey: string) {
    try {
      const { status, message } = (await request) as ApiEnvelope;
      const failed = status === false;
      setFeedback({ tone: failed ? 'error' : 'success', message: message || t(failed ? failedKey : doneKey) });
    } catch (error) {
      setFeedback({ tone: 'error', message: failureText(error, t(failedKey)) });
      throw error;
    }
  }

  return { feedback, showResult };
}

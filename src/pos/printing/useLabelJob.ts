import { useEffect, useState } from 'react';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import type { LabelJobRequest, LabelPreviewResult, LabelRenderData } from '@/lib/labels/records';
import { asPromise, REPEATABLE_MS } from '@/pos/data/request';
import { failureOf, labelPreview, labelRenderData } from './labelApi';
import { labelErrorMessage, summarizeBlocking } from './labelJob';
import type { PrintFailure } from './printJob';
import { printLabels } from './printLabels';

const PREVIEW_DELAY_MS = 400;

const PRINT_FAILURES: Record<PrintFailure, string> = {
  disabled: 'Bluetooth thermal printer is not enabled. Please set it in Settings.',
  'no-device': 'Device address is empty. Please complete printer setting first.',
  unavailable: "Bluetooth printing isn't available here. Open the POS in Chrome to print labels.",
  connect: 'Could not connect to the printer. Check that it is on and paired.',
  failed: 'Printing failed. Please try again.',
};

/** Checks the labels after each change. */
export function useLabelJob(job: LabelJobRequest, isOpen: boolean, token?: string) {
  const [preview, setPreview] = useState<LabelPreviewResult | null>();
  /** Why the check failed, or how the last print ended. */
  const [message, setMessage] = useState<{ text: string; ok?: boolean; printedRequest?: string }>();
  const { busy, run: runOnce } = useOneAtATime();

  const previewRequest = isOpen && token && job.items.length > 0 ? JSON.stringify(job) : '';
  useEffect(() => {
    if (!previewRequest) return setPreview(null);
    let isCurrent = true;
    const timer = setTimeout(async () => {
      const result = await asPromise<LabelPreviewResult>((done) => labelPreview(done, { token }, JSON.parse(previewRequest)));
      if (!isCurrent) return;
      const failure = failureOf(result);
      setPreview(failure ? null : result.data);
      // Keep the message of the print if the check of the same labels finishes later.
      const newMessage = failure ? { text: labelErrorMessage(failure) } : undefined;
      setMessage((shownMessage) => (shownMessage?.printedRequest === previewRequest ? shownMessage : newMessage));
    }, PREVIEW_DELAY_MS);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [previewRequest, token]);

  async function renderAndPrint() {
    const result = await asPromise<LabelRenderData>((done) => labelRenderData(done, { token, timeoutMs: REPEATABLE_MS }, job));
    const failure = failureOf(result);
    if (failure) return { text: labelErrorMessage(failure) };
    const outcome = await printLabels(result.data);
    return outcome.ok ? { text: 'Sent to the printer.', ok: true } : { text: PRINT_FAILURES[outcome.reason] };
  }

  const print = () =>
    runOnce(async () => {
      setMessage(undefined);
      setMessage({ ...(await renderAndPrint()), printedRequest: previewRequest });
    });

  return { summary: summarizeBlocking(preview), message, busy, print };
}

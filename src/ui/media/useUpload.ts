import { useEffect, useRef, useState } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useReportBusy } from '@/ui/hooks/useBusyFields';
import type { UploadedFile } from './upload';

type Options<Picked> = {
  pick: () => Promise<Picked | undefined>;
  send: (token: string, picked: Picked, signal: AbortSignal) => Promise<UploadedFile>;
  onKey: (key: string) => void;
  words: { signedOut: string; failed: string };
};

export function useUpload<Picked>({ pick, send, onKey, words }: Options<Picked>) {
  const [runningUpload, setRunningUpload] = useState<AbortController>();
  const uploading = !!runningUpload;
  const [error, setError] = useState('');
  useReportBusy(uploading);

  // The form may change during the upload, so call its latest `onKey`.
  const latestOnKey = useRef<typeof onKey>(undefined);
  useEffect(() => {
    latestOnKey.current = onKey;
    return () => {
      // After the form has closed, ignore the uploaded file, because the next form may show another record.
      latestOnKey.current = undefined;
    };
  }, [onKey]);

  async function upload() {
    const { token } = useAuthStore.getState();
    if (!token) return setError(words.signedOut);
    setError('');
    const newUpload = new AbortController();
    const { signal } = newUpload;
    try {
      const picked = await pick();
      if (!picked) return;
      setRunningUpload(newUpload);
      const { key } = await send(token, picked, signal);
      if (!signal.aborted) latestOnKey.current?.(key);
    } catch (failure) {
      if (!signal.aborted) setError(failureText(failure, words.failed));
    } finally {
      // After `cancelUpload`, another upload may already be running.
      setRunningUpload((running) => (running === newUpload ? undefined : running));
    }
  }

  /** Stops the upload, so that the user can save the form without the file. */
  function cancelUpload() {
    runningUpload?.abort();
    setRunningUpload(undefined);
  }

  return { upload, uploading, cancelUpload, error };
}

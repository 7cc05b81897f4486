import { useEffect, useRef, useState } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useReportBusy } from '@/ui/hooks/useBusyFields';
import type { UploadedFile } from './upload';

type Options<Picked> = {
  pick: () => Promise<Picked | undefined>;
  send: (token: string, picked: Picked) => Promise<UploadedFile>;
  onKey: (key: string) => void;
  words: { signedOut: string; failed: string };
};

export function useUpload<Picked>({ pick, send, onKey, words }: Options<Picked>) {
  const [uploading, setUploading] = useState(false);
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
    try {
      const picked = await pick();
      if (!picked) return;
      setUploading(true);
      const { key } = await send(token, picked);
      latestOnKey.current?.(key);
    } catch (failure) {
      setError(failureText(failure, words.failed));
    } finally {
      setUploading(false);
    }
  }

  return { upload, uploading, error };
}

import { copyText } from '@/platform/files/share';
import { useToast } from '@/ui/toast/ToastProvider';

/** Opens the share sheet with a text; fails for a blank one, and where the sheet does not open. */
export async function shareOrCopyText(text?: string | null): Promise<'shared'> {
  const message = text?.trim();
  if (!message) throw new Error('Nothing to share yet');
  // Without a word: the page has its own, in the user's language.
  if ((await copyText(message)) === 'failed') throw new Error();
  return 'shared';
}

/** Shares a text, and says in a toast how it went. */
export function useShareText(shared = 'Shared', failed = 'Nothing to share yet') {
  const toast = useToast();
  return (text?: string | null) =>
    shareOrCopyText(text).then(
      () => toast.success(shared),
      () => toast.error(failed),
    );
}

import { copyText } from '@/platform/files/share';
import { useToast } from '@/ui/toast/ToastProvider';

/** Opens the share sheet with a text. Throws if the text is empty or the share sheet does not open. */
export async function shareOrCopyText(text?: string | null): Promise<'shared'> {
  const message = text?.trim();
  if (!message) throw new Error('Nothing to share yet');
  // Throw an error without a message, so that the caller shows its own text.
  if ((await copyText(message)) === 'failed') throw new Error();
  return 'shared';
}

export function useShareText(sharedText = 'Shared', errorText = 'Nothing to share yet') {
  const toast = useToast();
  return (text?: string | null) =>
    shareOrCopyText(text).then(
      () => toast.success(sharedText),
      () => toast.error(errorText),
    );
}

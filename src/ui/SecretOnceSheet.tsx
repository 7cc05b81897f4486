import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { copyText } from '@/platform/files/share';
import { CrudModal } from '@/ui/crud/CrudModal';
import { ThemedText } from '@/ui/primitives/Themed';
import { Inset } from '@/ui/tiles/Inset';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/common';

type Props = {
  /** The sheet is open while there is a secret. */
  secret: string | null | undefined;
  title: string;
  description: string;
  /** What the secret belongs to. Shown above the secret. */
  subject?: string;
  /** How to use the secret. Shown below the secret. */
  hint?: string;
  copyLabel: string;
  copyFailedMessage: string;
  /** Must clear `secret`. */
  onClose: () => void;
};

/** Shows a secret that the back end returns only once. The sheet stays open after the secret is copied. */
export function SecretOnceSheet({ secret, subject, hint, copyLabel, copyFailedMessage, ...modal }: Props) {
  const t = useT();
  const toast = useToast();
  // Remove the sheet at once, without its closing animation, because a closed `CrudModal` would keep the secret.
  if (!secret) return null;

  const copy = async () => (await copyText(secret)) === 'failed' && toast.error(copyFailedMessage);
  return (
    <CrudModal {...modal} open confirmLabel={copyLabel} cancelLabel={t('common.done')} onConfirm={copy}>
      {!!subject && (
        <Txt v="smallBold" numberOfLines={2}>
          {subject}
        </Txt>
      )}
      <Inset tone="warning">
        <ThemedText type="code" selectable>
          {secret}
        </ThemedText>
      </Inset>
      {!!hint && <Txt v="small">{hint}</Txt>}
    </CrudModal>
  );
}

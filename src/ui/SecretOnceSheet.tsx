import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { copyText } from '@/platform/files/share';
import { CrudModal } from '@/ui/crud/CrudModal';
import { ThemedText } from '@/ui/primitives/Themed';
import { Inset } from '@/ui/tiles/Inset';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/common';

type Props = {
  /** The sheet is open while there is one. */
  secret: string | null | undefined;
  title: string;
  description: string;
  /** Above the secret: what it belongs to. */
  subject?: string;
  /** Below it: how it is used. */
  hint?: string;
  copyLabel: string;
  copyFailedMessage: string;
  /** Has to forget the secret. */
  onClose: () => void;
};

/** Shows a secret that the back end hands out only once. Copying leaves the sheet open. */
export function SecretOnceSheet({ secret, subject, hint, copyLabel, copyFailedMessage, ...modal }: Props) {
  const t = useT();
  const toast = useToast();
  // It does not slide away: a closed sheet remembers what it showed last.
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

/*
 * Serves two actions with one modal: switching the second factor off, which needs the password and
 * a code, and replacing the recovery codes, which needs a code only. `flow.manage` holds the mode
 * and the typed values, and the sheet is open as long as it is set. Confirming passes that whole
 * object to `flow.submitManage`.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/common';
import '@/texts/settings/security';
import type { TwoFactorFlow } from './useTwoFactor';

/** Asks for proof before the second factor is switched off or its recovery codes are replaced. */
export function ManageTwoFactorSheet({ flow }: { flow: TwoFactorFlow }) {
  const t = useT();
  const { manage, setManage } = flow;
  // False while `manage` is undefined, so a closed sheet falls back to the regenerate texts. When
  // it is true, `manage` is known to exist, which lets the password field read it directly.
  const disabling = manage?.mode === 'disable';
  // The updates check `current` first, so a text change that arrives after closing leaves `manage`
  // undefined and does not open the sheet again. The code field accepts letters, because a
  // recovery code may be entered in place of the six digits.
  return (
    <CrudModal
      open={!!manage}
      title={t(disabling ? 'twoFactor.disableTitle' : 'twoFactor.regenerateTitle')}
      description={t(disabling ? 'twoFactor.disableDescription' : 'twoFactor.regenerateDescription')}
      confirmLabel={t(disabling ? 'twoFactor.disable' : 'twoFactor.regenerate')}
      cancelLabel={t('common.cancel')}
      isSaving={flow.isSending}
      errorMessage={flow.error}
      onClose={() => setManage(undefined)}
      onConfirm={() => manage && flow.submitManage(manage)}
    >
      {disabling && (
        <CrudTextField
          label={t('twoFactor.password')}
          value={manage.password}
          onChangeText={(password) => setManage((current) => current && { ...current, password })}
          secureTextEntry
          autoCapitalize="none"
        />
      )}
      <CrudTextField
        label={t('twoFactor.codeOrRecovery')}
        value={manage?.code}
        onChangeText={(code) => setManage((current) => current && { ...current, code })}
        autoCapitalize="none"
        autoCorrect={false}
        maxLength={20}
        placeholder="123456"
      />
    </CrudModal>
  );
}

import { useT } from '@/core/i18n/translate';
import { newPasswordErrors } from '@/lib/validation';
import '@/texts/recovery';
import { AuthField } from './AuthField';
import { AuthOutcome, AuthPrimaryButton } from './AuthPieces';
import { useAuthForm } from './useAuthForm';

/** What the form holds. `texts` take the place of the usual ones for what is wrong. */
export const useNewPassword = (texts?: Parameters<typeof newPasswordErrors>[2]) =>
  useAuthForm({ password: '', confirm: '' }, ({ password, confirm }) => {
    const wrong = newPasswordErrors(password, confirm, texts);
    return { password: wrong.password, confirm: wrong.repeated };
  });

type Props = {
  form: ReturnType<typeof useNewPassword>;
  autoFocus?: boolean;
  busy: boolean;
  failure: string | null;
  onSave: (password: string) => void;
};

/** A new password, typed twice. */
export function NewPasswordForm({ form: { values, field, passes }, autoFocus, busy, failure, onSave }: Props) {
  const t = useT();
  const save = () => passes() && onSave(values.password);
  return (
    <>
      <AuthField
        {...field('password', 'confirm')}
        icon="lock"
        label={t('recovery.password')}
        placeholder={t('recovery.passwordPh')}
        secureTextEntry
        autoCapitalize="none"
        autoComplete="new-password"
        autoFocus={autoFocus}
      />
      <AuthField
        {...field('confirm')}
        icon="lock"
        label={t('recovery.confirm')}
        placeholder={t('recovery.confirmPh')}
        secureTextEntry
        autoCapitalize="none"
        autoComplete="new-password"
        returnKeyType="done"
        onSubmitEditing={save}
      />
      <AuthOutcome busy={busy}>{failure}</AuthOutcome>
      <AuthPrimaryButton label={busy ? t('recovery.saving') : t('recovery.save')} loading={busy} onPress={save} />
    </>
  );
}

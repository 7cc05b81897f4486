/*
 * Asks for a new password twice and hands it on once both entries pass the check. The parent
 * creates the state with `useNewPassword` and passes it in as `form`, and it also owns the
 * request, so `busy`, `failure` and `isOutcomeUnknown` all come from outside. The form itself only
 * validates and calls `onSave`.
 */
import { useT } from '@/core/i18n/translate';
import { newPasswordErrors } from '@/lib/text/validation';
import '@/texts/auth/recovery';
import { AuthOutcome, AuthPrimaryButton } from './AuthControls';
import { PasswordField } from './AuthField';
import { SignInInstead } from './DonePage';
import { useAuthForm } from './useAuthForm';

/** The state of a `NewPasswordForm`. `texts` replaces the default error texts. */
export const useNewPassword = (texts?: Parameters<typeof newPasswordErrors>[2]) =>
  useAuthForm({ password: '', confirm: '' }, ({ password, confirm }) => {
    // The check calls its second error `repeated`, but the field here is `confirm`. Without this
    // mapping the error would not reach its field.
    const errors = newPasswordErrors(password, confirm, texts);
    return { password: errors.password, confirm: errors.repeated };
  });

type Props = {
  form: ReturnType<typeof useNewPassword>;
  autoFocus?: boolean;
  busy: boolean;
  failure: string | null;
  /** True after a lost response, because the new password may already be stored. */
  isOutcomeUnknown: boolean;
  onSave: (password: string) => void;
};

export function NewPasswordForm({
  form: { values, field, validate },
  autoFocus,
  busy,
  failure,
  isOutcomeUnknown,
  onSave,
}: Props) {
  const t = useT();
  // Shared by the button and the keyboard's done key, so neither can skip the check. Only
  // `password` is passed on, because `confirm` serves just for the comparison.
  const save = () => validate() && onSave(values.password);
  return (
    <>
      <PasswordField
        {...field('password', 'confirm')}
        label={t('recovery.password')}
        placeholder={t('recovery.passwordPh')}
        autoFocus={autoFocus}
      />
      <PasswordField
        {...field('confirm')}
        label={t('recovery.confirm')}
        placeholder={t('recovery.confirmPh')}
        returnKeyType="done"
        onSubmitEditing={save}
      />
      <AuthOutcome busy={busy}>{failure}</AuthOutcome>
      <AuthPrimaryButton label={busy ? t('recovery.saving') : t('recovery.save')} loading={busy} onPress={save} />
      {isOutcomeUnknown && <SignInInstead />}
    </>
  );
}

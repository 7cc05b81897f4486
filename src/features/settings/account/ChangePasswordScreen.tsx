import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { FormButton, StickyActionBar } from '@/ui/crud/PageActions';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { type Feedback, FeedbackBanner } from '@/ui/FeedbackBanner';
import { CrudFormSection, CrudTextField } from '@/ui/fields/CrudField';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import '@/texts/settings/ownAccount';
import { useChangePassword } from './api';

const EMPTY_FORM = { current: '', new: '', confirm: '' };

export function ChangePasswordScreen() {
  const t = useT();
  const locale = useLocale();
  const changePassword = useChangePassword();
  const [passwords, setPasswords] = useState(EMPTY_FORM);
  const [feedback, setFeedback] = useState<Feedback | null>(null);
  const { run, busy } = useOneAtATime();
  const hasMismatch = passwords.new !== passwords.confirm;

  const submit = () => (hasMismatch ? setFeedback({ tone: 'error', message: t('changePassword.mismatch') }) : run(send));

  async function send() {
    setFeedback(null);
    try {
      const successMessage = await changePassword({ old_password: passwords.current, password: passwords.new });
      setFeedback({ tone: 'success', message: successMessage || t('changePassword.updated') });
      setPasswords(EMPTY_FORM);
    } catch (error) {
      setFeedback({ tone: 'error', message: failureText(error, t('changePassword.unable')) });
    }
  }

  const field = (name: keyof typeof EMPTY_FORM) => ({
    label: t(`changePassword.${name}`),
    placeholder: t(`changePassword.${name}`),
    value: passwords[name],
    onChangeText: (text: string) => setPasswords((current) => ({ ...current, [name]: text })),
    secureTextEntry: true,
    autoCapitalize: 'none' as const,
  });

  return (
    <DashboardFrame
      footer={
        <StickyActionBar>
          <FormButton
            label={t(busy ? 'changePassword.submitting' : 'changePassword.submit')}
            loading={busy}
            onPress={submit}
            style={{ flex: 1 }}
          />
        </StickyActionBar>
      }
    >
      <FeedbackBanner feedback={feedback} />
      <CrudFormSection
        title={getRouteText('/change-password', locale)?.label ?? 'Change Password'}
        description={t('changePassword.subtitle')}
      >
        <CrudTextField {...field('current')} autoComplete="current-password" />
      </CrudFormSection>
      <CrudFormSection title={t('changePassword.new')}>
        <CrudTextField {...field('new')} autoComplete="new-password" />
        <CrudTextField
          {...field('confirm')}
          autoComplete="new-password"
          error={passwords.confirm && hasMismatch ? t('changePassword.mismatch') : null}
        />
      </CrudFormSection>
    </DashboardFrame>
  );
}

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

const BLANK = { current: '', new: '', confirm: '' };

export function ChangePasswordScreen() {
  const t = useT();
  const locale = useLocale();
  const changePassword = useChangePassword();
  const [typed, setTyped] = useState(BLANK);
  const [feedback, setFeedback] = useState<Feedback | null>(null);
  const { run, busy } = useOneAtATime();
  const differs = typed.new !== typed.confirm;

  const submit = () => (differs ? setFeedback({ tone: 'error', message: t('changePassword.mismatch') }) : run(send));

  async function send() {
    setFeedback(null);
    try {
      const successMessage = await changePassword({ old_password: typed.current, password: typed.new });
      setFeedback({ tone: 'success', message: successMessage || t('changePassword.updated') });
      setTyped(BLANK);
    } catch (error) {
      setFeedback({ tone: 'error', message: failureText(error, t('changePassword.unable')) });
    }
  }

  const field = (name: keyof typeof BLANK) => ({
    label: t(`changePassword.${name}`),
    placeholder: t(`changePassword.${name}`),
    value: typed[name],
    onChangeText: (text: string) => setTyped((all) => ({ ...all, [name]: text })),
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
          error={typed.confirm && differs ? t('changePassword.mismatch') : null}
        />
      </CrudFormSection>
    </DashboardFrame>
  );
}

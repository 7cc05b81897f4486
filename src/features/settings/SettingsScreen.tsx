import { type Href, useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useIsCashier } from '@/core/shop/roles';
import { HELP_CENTRE, SUPPORT_EMAIL } from '@/lib/links/addresses';
import { openLink } from '@/platform/apps/openLink';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useToast } from '@/ui/toast/ToastProvider';
import { AppearanceSection } from './AppearanceSection';
import { ProfileTile } from './ProfileTile';
import { NavRow, Section } from './SettingsRows';
import { SignOutButton } from './SignOutButton';
import { useRestoreOnboarding } from './useRestoreOnboarding';
import '@/texts/home/onboarding';
import '@/texts/settings/settings';

export function SettingsScreen() {
  const t = useT();
  const toast = useToast();
  const router = useRouter();
  const isStaff = useAuthStore(({ user }) => user?.auth_type === 'staff');
  const isCashier = useIsCashier();
  const restoreOnboarding = useRestoreOnboarding();

  const openPage = (href: Href) => () => router.push(href);
  const openOutside = (scheme: string, address: string) => async () => {
    if (!(await openLink(scheme + address))) toast.info(address);
  };

  return (
    <DashboardFrame>
      <View style={styles.page}>
        <ProfileTile />
        <AppearanceSection />
        <Section title={t('settings.account')}>
          {restoreOnboarding && <NavRow icon="check-square" title={t('onboarding.restore')} onPress={restoreOnboarding} />}
          <NavRow icon="user" title={t('settings.shortcut.editProfile.title')} onPress={openPage('/edit-profile')} />
          <NavRow icon="credit-card" title="AI Balance" onPress={openPage('/ai-balance')} />
          <NavRow icon="link" title="Custom Domain" onPress={openPage('/custom-domain')} isLast />
        </Section>
        <Section title={t('settings.security')}>
          <NavRow
            icon="lock"
            title={t('settings.shortcut.password.title')}
            onPress={openPage('/change-password')}
            isLast={isStaff}
          />
          {!isStaff && (
            <NavRow icon="shield" title={t('settings.shortcut.security.title')} onPress={openPage('/security')} isLast />
          )}
        </Section>
        <Section title={t('settings.notifications')}>
          <NavRow icon="bell" title={t('settings.inbox')} onPress={openPage('/notifications')} isLast />
        </Section>
        <Section title={t('settings.devices')}>
          <NavRow icon="key" title={t('settings.shortcut.apiTokens.title')} onPress={openPage('/personal-access-tokens')} />
          {!isCashier && <NavRow icon="send" title={t('settings.shortcut.webhooks.title')} onPress={openPage('/webhooks')} />}
          <NavRow icon="cpu" title={t('settings.shortcut.aiConfig.title')} onPress={openPage('/ai-settings')} />
          <NavRow icon="terminal" title="MCP Console" onPress={openPage('/mcp-console')} isLast />
        </Section>
        <Section title={t('settings.help')}>
          <NavRow icon="help-circle" title={t('settings.helpCentre')} onPress={openOutside('https://', HELP_CENTRE)} />
          <NavRow icon="mail" title={t('settings.support')} onPress={openOutside('mailto:', SUPPORT_EMAIL)} isLast />
        </Section>
        <SignOutButton />
      </View>
    </DashboardFrame>
  );
}

const styles = StyleSheet.create({ page: { gap: 16 } });

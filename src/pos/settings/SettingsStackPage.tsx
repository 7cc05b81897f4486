import { useRef, useState } from 'react';
import { type LayoutChangeEvent, type ScrollView, StyleSheet, View } from 'react-native';
import { Screen } from '@/kit/Screen';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { Block, GroupTitle, RowsCard } from './blocks';
import { ExitRow, LogoutSheet } from './exits';
import { PrinterBlock } from './PrinterSection';
import { SignedInUser } from './ProfileCard';
import { SettingRow } from './SettingRow';
import { AppearanceSection } from './sections/AppearanceSection';
import { LanguageSection } from './sections/LanguageSection';
import { WorkflowSection } from './sections/WorkflowSection';
import { useStoredSettings } from './tillSettingsStore';
import { usePrinterChoice } from './usePrinterChoice';

const LINKS = [
  {
    page: 'MyProfilePage',
    icon: 'user',
    tone: 3,
    title: 'My Profile',
    subtitle: 'Review your profile details and account information.',
  },
  { page: 'ChangePasswordPage', icon: 'key', tone: 0, title: 'Change Password', subtitle: 'Update your sign-in password.' },
  {
    page: 'FaqPage',
    icon: 'help-circle',
    tone: 4,
    title: 'FAQ',
    subtitle: 'Find quick answers about app usage and common issues.',
  },
  { page: 'AboutPage', icon: 'info', tone: 2, title: 'About', subtitle: 'View app and company information.' },
] as const;

/** Opens if the user prints a receipt before a printer is set up, so the page starts at the printer settings. */
export function SettingsStackPage() {
  useStoredSettings();
  const printer = usePrinterChoice();
  const pushPage = usePushPage();
  const [leaving, setLeaving] = useState(false);
  const page = useRef<ScrollView>(null);
  const hasScrolled = useRef(false);
  function goToPrinter({ nativeEvent }: LayoutChangeEvent) {
    if (!hasScrolled.current) page.current?.scrollTo({ y: nativeEvent.layout.y, animated: false });
    hasScrolled.current = true;
  }
  return (
    <Screen scrollRef={page} contentStyle={styles.column}>
      <Block>
        <SignedInUser />
      </Block>
      <GroupTitle title="Account & Support" />
      <RowsCard>
        {LINKS.map(({ page, ...row }) => (
          <SettingRow key={page} {...row} onPress={() => pushPage(page)} />
        ))}
      </RowsCard>
      <GroupTitle title="Appearance & Language" />
      <AppearanceSection brief />
      <LanguageSection />
      <GroupTitle title="POS Workflow" />
      <WorkflowSection brief />
      <View onLayout={goToPrinter}>
        <GroupTitle title="Printing" />
        <PrinterBlock printer={printer} />
      </View>
      <ExitRow onLogout={() => setLeaving(true)} />
      <LogoutSheet visible={leaving} onClose={() => setLeaving(false)} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 760, alignSelf: 'center', paddingTop: 16, paddingBottom: 32 },
});

import { Fragment, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { create } from 'zustand';
import { ListRow } from '@/kit/ListRow';
import { Screen, useTabBarInset } from '@/kit/Screen';
import { onIdentityChange } from '@/pos/data/session';
import { isOwnerMode } from '@/pos/host/bridge';
import { Sheet } from '@/pos/kit/Sheet';
import { GroupTitle, RowsCard } from './blocks';
import { ExitRow, LogoutSheet } from './exits';
import { MyCommissionCard } from './MyCommissionCard';
import { ProfileCard } from './ProfileCard';
import { SettingRow } from './SettingRow';
import { type SectionKey, useSections } from './useSections';

const GROUPS: { title: string; keys: SectionKey[] }[] = [
  { title: 'Store & device', keys: ['printer', 'receipt', 'pin'] },
  { title: 'Appearance', keys: ['appearance', 'language'] },
  { title: 'Selling', keys: ['performance'] },
];

/** Inside the dashboard, the till uses the dashboard's session and language, so it has no sections for PIN and language. */
const isOffered = (key: SectionKey) => !isOwnerMode() || (key !== 'pin' && key !== 'language');

/** This is a store instead of a React state, because a change of the language remounts the screen. */
const useOpenSection = create<SectionKey>(() => 'printer');
onIdentityChange(() => useOpenSection.setState('printer', true));

/** The settings of this till. A wide screen shows the open section beside the list. A narrow screen shows it in a sheet. */
export function SettingPage() {
  const split = useWindowDimensions().width >= 900;
  const tabBarInset = useTabBarInset();
  const sections = useSections();
  const openSection = useOpenSection();
  const [isOpen, setIsOpen] = useState(false);
  const [leaving, setLeaving] = useState(false);
  const { icon, tone, title, subtitle, body, footer } = sections[openSection];
  const askToLeave = () => setLeaving(true);

  const row = (key: SectionKey) => {
    const { body, footer, ...rowProps } = sections[key];
    const openThisSection = () => {
      useOpenSection.setState(key, true);
      setIsOpen(!split);
    };
    return <SettingRow key={key} {...rowProps} marked={split && key === openSection} onPress={openThisSection} />;
  };

  return (
    <View style={styles.page}>
      <View style={split ? styles.list : styles.fill}>
        <Screen contentStyle={[styles.column, { paddingBottom: 28 + tabBarInset }]}>
          <ProfileCard onLogout={askToLeave} />
          {!isOwnerMode() && <MyCommissionCard />}
          {GROUPS.map((group) => (
            <Fragment key={group.title}>
              <GroupTitle title={group.title} />
              <RowsCard>{group.keys.filter(isOffered).map(row)}</RowsCard>
            </Fragment>
          ))}
          <ExitRow onLogout={askToLeave} />
        </Screen>
      </View>
      {split ? (
        <Screen key={openSection} contentStyle={[styles.column, styles.pane]}>
          <ListRow boxed={false} icon={icon} tone={tone} title={title} subtitle={subtitle} />
          {body}
          {footer}
        </Screen>
      ) : (
        <Sheet visible={isOpen} onClose={() => setIsOpen(false)} title={title} subtitle={subtitle} footer={footer} maxWidth={640}>
          {body}
        </Sheet>
      )}
      <LogoutSheet
        visible={leaving}
        onClose={() => setLeaving(false)}
        subtitle="You will need to sign in again to use this till."
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, flexDirection: 'row' },
  fill: { flex: 1 },
  list: { width: 380 },
  column: { width: '100%', maxWidth: 760, alignSelf: 'center', paddingTop: 4 },
  pane: { alignSelf: 'flex-start', paddingLeft: 4 },
});

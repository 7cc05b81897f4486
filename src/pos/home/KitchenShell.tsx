/*
 * Gives kitchen staff a till without tabs: a header with the shop, the date and a logout button
 * above the kitchen page. The outer component reads the stores and translates, and the layout
 * below gets all its texts as props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { late } from '@/kit/late';
import { AppHeader } from '@/kit/Screen';
import { initialsOf } from '@/lib/text/initials';
import { useGlobalStore } from '@/pos/data/globalState';
import { ScreenSlot } from '@/pos/kit/ScreenSlot';
import { translateText } from '@/pos/phrases/translate';
import { endTillSession } from '@/pos/signin/endTillSession';
import { useTodayText } from './useTodayText';

/**
 * Exported because the full till shows the same page as its "Kitchen" tab.
 */
export const KitchenDisplay = late(async () => (await import('@/pos/kitchen/KitchenDisplay')).KitchenDisplay);

/** The till for kitchen staff, who see only the kitchen page. */
export function KitchenShell() {
  const { shop_name, language } = useGlobalStore(({ state }) => state);
  return (
    <KitchenShellLayout
      shopName={shop_name}
      kitchen={translateText('Kitchen', language)}
      today={useTodayText(language)}
      onLogout={endTillSession}
    >
      <ScreenSlot>
        <KitchenDisplay />
      </ScreenSlot>
    </KitchenShellLayout>
  );
}

type Props = { shopName?: string | null; kitchen: string; today: string; onLogout: () => void; children: ReactNode };

/**
 * The shop name may be missing. With "Melati" the title is "Melati · Kitchen"; without a name it
 * is just "Kitchen", with no separator, and the avatar shows "K".
 */
function KitchenShellLayout({ shopName, kitchen, today, onLogout, children }: Props) {
  const { color } = useUi();
  return (
    <View style={[styles.page, { backgroundColor: color.page }]}>
      <AppHeader
        avatarText={initialsOf(shopName) || 'K'}
        title={shopName ? `${shopName} · ${kitchen}` : kitchen}
        subtitle={today}
        right={<Button size="sm" variant="surface" icon="log-out" label="Logout" onPress={onLogout} />}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });

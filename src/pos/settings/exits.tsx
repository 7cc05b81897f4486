import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { exitPos, isHosted } from '@/pos/host/bridge';
import { Sheet, type SheetProps } from '@/pos/kit/Sheet';
import { endTillSession } from '@/pos/signin/endTillSession';
import { RowsCard } from './blocks';
import { SettingRow } from './SettingRow';

/** The last row of the settings: signs out, or returns to the dashboard if the dashboard has opened the till. */
export function ExitRow({ onLogout }: { onLogout: () => void }) {
  const { color } = useUi();
  return (
    <RowsCard>
      {isHosted() ? (
        <SettingRow
          icon="arrow-left"
          tone={1}
          title="Back to Dashboard"
          subtitle="Close the POS and return to the Korvanta Dashboard"
          onPress={exitPos}
        />
      ) : (
        <SettingRow
          icon="log-out"
          tone="danger"
          title="Logout"
          titleColor={color.danger}
          subtitle="Sign out of this till"
          onPress={onLogout}
        />
      )}
    </RowsCard>
  );
}

export const LogoutSheet = (sheet: Pick<SheetProps, 'visible' | 'subtitle' | 'onClose'>) => (
  <Sheet
    {...sheet}
    title="Are You Sure?"
    maxWidth={420}
    footer={
      <View style={styles.buttons}>
        <Button variant="surface" label="Cancel" onPress={sheet.onClose} style={styles.half} />
        <Button variant="dangerSolid" icon="log-out" label="Logout" onPress={endTillSession} style={styles.half} />
      </View>
    }
  />
);

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: 10 }, half: { flex: 1 } });

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import type { IconSpec } from '@/kit/icons/KitIcon';
import { BottomBar } from '@/kit/Screen';

type FabProps = { label: string; onPress: () => void; icon?: IconSpec; disabled?: boolean };

/** The large add button of a list page, for the `fab` of its frame. */
export const CrudFab = ({ icon = 'plus', ...button }: FabProps) => (
  <Button size="lg" icon={icon} {...button} style={styles.fab} />
);

/** Holds the main buttons of a page, for the `footer` of its frame. What stands `above` them is in sight however long the page is. */
export const StickyActionBar = ({ above, children }: { above?: ReactNode; children: ReactNode }) => (
  <BottomBar safeArea style={styles.bar}>
    {!!above && <View style={styles.above}>{above}</View>}
    <View style={styles.row}>{children}</View>
  </BottomBar>
);

const styles = StyleSheet.create({
  fab: { paddingLeft: 16, paddingRight: 20 },
  bar: { alignSelf: 'stretch', alignItems: 'center' },
  above: { width: '100%', maxWidth: 480, marginBottom: 10 },
  row: { flexDirection: 'row', gap: 10, width: '100%', maxWidth: 480 },
});

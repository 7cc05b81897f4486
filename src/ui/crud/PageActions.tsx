import { type ComponentProps, type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Button } from '@/kit/Button';
import type { IconSpec } from '@/kit/icons/KitIcon';
import { isReadable, MarksContext } from '@/kit/marks';
import { BottomBar } from '@/kit/Screen';

type FabProps = { label: string; onPress: () => void; icon?: IconSpec; disabled?: boolean };

/**
 * The large add button of a list page, for the `fab` of its frame. A rim in the page's colour keeps it apart from the
 * button of an empty list, which has its colour and on a small phone lies under it.
 */
export function CrudFab({ icon = 'plus', ...button }: FabProps) {
  const { background } = useTheme();
  return <Button size="lg" icon={icon} {...button} style={[styles.fab, { outlineColor: background }]} />;
}

/** Saves or sends what a page's fields hold. While a number there cannot be read, it shows that one. A `CrudModal` does so itself. */
export function FormButton({ onPress, ...button }: ComponentProps<typeof Button> & { onPress: () => unknown }) {
  const marks = use(MarksContext);
  return <Button {...button} onPress={() => isReadable(marks) && onPress()} />;
}

/** Holds the main buttons of a page, for the `footer` of its frame. What stands `above` them is in sight however long the page is. */
export const StickyActionBar = ({ above, children }: { above?: ReactNode; children: ReactNode }) => (
  <BottomBar safeArea style={styles.bar}>
    {!!above && <View style={styles.above}>{above}</View>}
    <View style={styles.row}>{children}</View>
  </BottomBar>
);

const styles = StyleSheet.create({
  fab: { paddingLeft: 16, paddingRight: 20, outlineWidth: 3, outlineStyle: 'solid' },
  bar: { alignSelf: 'stretch', alignItems: 'center' },
  above: { width: '100%', maxWidth: 480, marginBottom: 10 },
  row: { flexDirection: 'row', gap: 10, width: '100%', maxWidth: 480 },
});

import { type ComponentProps, type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Button } from '@/kit/Button';
import { usePressAfterRender } from '@/kit/hooks/usePressAfterRender';
import type { IconSpec } from '@/kit/icons/KitIcon';
import { MarksContext, reportUnreadable } from '@/kit/marks';
import { BottomBar } from '@/kit/Screen';
import { HasBusyFieldContext } from '@/ui/hooks/useBusyFields';

type FabProps = { label: string; onPress: () => void; icon?: IconSpec; disabled?: boolean };

/**
 * The large add button of a list page, for the `fab` prop of `DashboardFrame`. The outline separates this button from the add
 * button of an empty list, which has the same colour and, on a small phone, the same place.
 */
export function CrudFab({ icon = 'plus', ...button }: FabProps) {
  const { background } = useTheme();
  return <Button size="lg" icon={icon} {...button} style={[styles.fab, { outlineColor: background }]} />;
}

/**
 * The save button of a form outside `CrudModal`. If a field holds an unreadable number, scrolls to this field and does not save.
 */
export function FormButton({ onPress, disabled, ...button }: ComponentProps<typeof Button> & { onPress: () => unknown }) {
  const marks = use(MarksContext);
  const hasBusyField = use(HasBusyFieldContext);
  const isDisabled = disabled || hasBusyField;
  const press = usePressAfterRender(() => {
    if (!isDisabled && !button.loading && !reportUnreadable(marks)) onPress();
  });
  return <Button {...button} disabled={isDisabled} onPress={press} />;
}

/** The main buttons of a page, for the `footer` prop of `DashboardFrame`. `above` stays visible too while the page scrolls. */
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

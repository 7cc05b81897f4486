import { type ComponentProps, createContext, type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/kit/ListRow';
import { useThemeLook } from '@/pos/theme/active';

/** Whether the theme shows a list as a table, in which neighbouring rows share a border. */
const useIsTableTheme = () => useThemeLook(({ theme }) => theme.border.style === 'hairline');

const FillsContext = createContext(false);

/** A list of rows. Set `fills` if the rows should share the remaining height. */
export const RowList = ({ children, fills = false }: { children: ReactNode; fills?: boolean }) => (
  <View style={[!useIsTableTheme() && styles.apart, fills && styles.grows]}>
    <FillsContext value={fills}>{children}</FillsContext>
  </View>
);

export const Row = (props: Omit<ComponentProps<typeof ListRow>, 'style' | 'boxed'>) => (
  <ListRow {...props} style={[use(FillsContext) && styles.grows, useIsTableTheme() && styles.line]} />
);

const styles = StyleSheet.create({ apart: { gap: 8 }, line: { borderRadius: 0, marginBottom: -1 }, grows: { flexGrow: 1 } });

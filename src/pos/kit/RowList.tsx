import { type ComponentProps, createContext, type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/kit/ListRow';
import { useLook } from '@/pos/theme/active';

/** Themes that are drawn in hairlines show a list as a table: its rows touch, and their lines fall together. */
const useTable = () => useLook(({ theme }) => theme.border.style === 'hairline');

const Fills = createContext(false);

/** With `fills`, its rows share the height that is left. */
export const RowList = ({ children, fills = false }: { children: ReactNode; fills?: boolean }) => (
  <View style={[!useTable() && styles.apart, fills && styles.grows]}>
    <Fills value={fills}>{children}</Fills>
  </View>
);

export const Row = (props: Omit<ComponentProps<typeof ListRow>, 'style' | 'boxed'>) => (
  <ListRow {...props} style={[use(Fills) && styles.grows, useTable() && styles.line]} />
);

const styles = StyleSheet.create({ apart: { gap: 8 }, line: { borderRadius: 0, marginBottom: -1 }, grows: { flexGrow: 1 } });

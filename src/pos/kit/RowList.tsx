import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/kit/ListRow';
import { useLook } from '@/pos/theme/active';

/** Themes that are drawn in hairlines show a list as a table: its rows touch, and their lines fall together. */
const useTable = () => useLook(({ theme }) => theme.border.style === 'hairline');

export const RowList = ({ children }: { children: ReactNode }) => <View style={!useTable() && styles.apart}>{children}</View>;

export const Row = (props: Omit<ComponentProps<typeof ListRow>, 'style' | 'boxed'>) => (
  <ListRow {...props} style={useTable() && styles.line} />
);

const styles = StyleSheet.create({ apart: { gap: 8 }, line: { borderRadius: 0, marginBottom: -1 } });

/*
 * Lays out its children side by side, 8 apart, and continues on a new line when they no longer
 * fit.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export const Wrap = ({ children }: { children: ReactNode }) => <View style={styles.wrap}>{children}</View>;

const styles = StyleSheet.create({ wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 } });

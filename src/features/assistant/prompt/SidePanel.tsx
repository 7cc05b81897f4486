import type { ComponentProps } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Pressable } from '@/ui/motion/Pressable';

export const Sidebar = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.sidebar, style]} />;
export const SidebarHeader = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.header, style]} />;
export const SidebarContent = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.content, style]} />;
export const SidebarItem = ({ style, ...rest }: ComponentProps<typeof Pressable>) => (
  <Pressable {...rest} style={[styles.item, style]} />
);

const styles = StyleSheet.create({
  sidebar: { width: 296 },
  header: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  content: { flex: 1 },
  item: { borderRadius: 18 },
});

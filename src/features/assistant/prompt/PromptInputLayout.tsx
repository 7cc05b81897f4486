import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { Tap, type TapProps } from '@/kit/Tap';

type ChildrenProps = { children?: ReactNode };

export const roundButton: ViewStyle = { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' };

/** The buttons stay at the bottom when the field next to them grows. */
export const PromptInputBody = ({ children }: ChildrenProps) => <View style={styles.body}>{children}</View>;
export const PromptInputFooter = ({ children }: ChildrenProps) => <View style={styles.footer}>{children}</View>;
export const PromptInputTools = ({ children }: ChildrenProps) => <View style={styles.tools}>{children}</View>;
export const PromptInputActionMenu = ({ children }: ChildrenProps) => children;

export function PromptInputActionMenuTrigger({ children, style, ...tapProps }: TapProps) {
  const theme = useTheme();
  return (
    <Tap accessibilityLabel="Add attachment" {...tapProps} style={[roundButton, { backgroundColor: theme.accentSoft }, style]}>
      {children ?? <Icon name="plus" size={22} color={theme.accent} />}
    </Tap>
  );
}

const styles = StyleSheet.create({
  body: { flexDirection: 'row', alignItems: 'flex-end', gap: 6 },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 4 },
  tools: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 6 },
});

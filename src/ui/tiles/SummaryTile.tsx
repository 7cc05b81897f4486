import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { BentoTile } from '@/ui/bento/BentoTile';
import { Pressable } from '@/ui/motion/Pressable';
import { ThemedText } from '@/ui/primitives/Themed';

type Props = Pick<ComponentProps<typeof BentoTile>, 'tone' | 'label' | 'value' | 'unit' | 'caption' | 'children'> & {
  feedback?: string;
  /** Shown only together with `onAction`. */
  actionLabel?: string;
  onAction?: () => void;
};

/** The main figure of a page, with an optional button. */
export function SummaryTile({ tone = 'accent', feedback, actionLabel, onAction, children, ...tile }: Props) {
  const theme = useTheme();
  const filled = tone === 'accent';
  return (
    <BentoTile tone={tone} {...tile} style={styles.tile}>
      {children}
      {!!feedback && (
        <View style={styles.feedback}>
          <ThemedText type="smallBold" themeColor={filled ? 'onAccent' : 'textStrong'}>
            {feedback}
          </ThemedText>
        </View>
      )}
      {!!actionLabel && onAction && (
        <Pressable
          accessibilityRole="button"
          onPress={onAction}
          style={[styles.action, { backgroundColor: filled ? theme.onAccent : theme.accent }]}
        >
          <ThemedText type="link" themeColor={filled ? 'accent' : 'onAccent'}>
            {actionLabel}
          </ThemedText>
        </Pressable>
      )}
    </BentoTile>
  );
}

const styles = StyleSheet.create({
  tile: { padding: 20, gap: 8 },
  feedback: { borderRadius: 16, paddingHorizontal: 12, paddingVertical: 8, backgroundColor: 'rgba(255,255,255,0.22)' },
  action: { minHeight: 48, borderRadius: 999, alignItems: 'center', justifyContent: 'center' },
});

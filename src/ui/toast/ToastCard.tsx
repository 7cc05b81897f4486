import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { UiTokens } from '@/lib/look/uiTokens';
import { HStack } from '@/ui/primitives/Stacks';
import type { Toast, ToastVariant } from './toastStack';

const ICONS: Record<ToastVariant, string> = {
  success: 'check-circle',
  error: 'error',
  info: 'info',
  warning: 'alert-triangle',
};

/** In the light scheme, the toasts are dark, so the usual green and red would be hard to see on them. */
const iconColors = ({ color, dark }: UiTokens): Record<ToastVariant, string> => ({
  success: dark ? color.success : '#4ADE80',
  error: dark ? color.danger : '#F87171',
  info: color.highlight,
  warning: color.warning,
});

export function ToastCard({ toast, onPress, onGone }: { toast: Toast; onPress: () => void; onGone: () => void }) {
  const ui = useUi();
  const [presence] = useState(() => new Animated.Value(toast.seen ? 1 : 0));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the toast is animated only when it appears and disappears
  useEffect(() => {
    toast.seen = true;
    if (toast.leaving)
      Animated.timing(presence, { toValue: 0, duration: 180, useNativeDriver: true }).start(
        ({ finished }) => finished && onGone(),
      );
    else Animated.spring(presence, { toValue: 1, damping: 18, useNativeDriver: true }).start();
  }, [toast.leaving]);

  const translateY = presence.interpolate({ inputRange: [0, 1], outputRange: [24, 0] });
  return (
    <Animated.View
      aria-hidden={toast.leaving}
      style={[styles.place, toast.leaving && styles.leaving, { opacity: presence, transform: [{ translateY }] }]}
    >
      <Tap
        accessibilityRole="alert"
        accessibilityLiveRegion="polite"
        onPress={onPress}
        style={[styles.card, ui.liftLg, { backgroundColor: ui.color.ink, borderRadius: ui.radius.tile }]}
      >
        <HStack space="sm" style={styles.row}>
          <Icon name={ICONS[toast.variant]} size={20} color={iconColors(ui)[toast.variant]} />
          <Txt v="bodyBold" color={ui.color.onInk} numberOfLines={3} style={styles.message}>
            {toast.message}
          </Txt>
        </HStack>
      </Tap>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { width: '100%', maxWidth: 460 },
  leaving: { pointerEvents: 'none' },
  card: { paddingHorizontal: 16, paddingVertical: 14 },
  row: { alignItems: 'center' },
  message: { flex: 1 },
});

/*
 * Shows a bottom sheet in a transparent modal, with a dimmed backdrop behind it and toasts above
 * it. `useSheetMotion` owns the position: the panel turns its `translateY` into a transform for
 * the sheet and an opacity for the backdrop. A tap on the backdrop and a close request of the
 * modal, such as the Android back button, both call `requestClose`. The scrolling body gets
 * `scrollY` and the native scroll gesture through `SheetScrollContext`, and the drag reads the
 * same `scrollY` to decide whether it may move the sheet.
 */
import { type ReactElement, useMemo, useState } from 'react';
import { Modal, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { Extrapolation, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/core/theme/themeColors';
import { Radius, Shadows } from '@/core/theme/tokens';
import { SlipGuard } from '@/kit/SlipGuard';
import { InSheetContext, OnSurfaceContext } from '@/kit/surface';
import { KeyboardRoom } from '@/platform/input/KeyboardRoom';
import { ModalToasts } from '@/ui/toast/ToastLayer';
import type { BottomSheetProps } from './BottomSheet';
import { SheetScrollContext } from './sheetScroll';
import { useSheetMotion } from './useSheetMotion';

type Props = BottomSheetProps & { onClosed: () => void };

/** The sheet itself. It exists from the start of its opening to the end of its closing animation. */
export default function SheetPanel({
  children,
  maxHeightRatio = 0.9,
  backgroundColor,
  avoidKeyboard = false,
  safeAreaBottom = true,
  maxWidth = 560,
  style,
  ...owner
}: Props) {
  const theme = useTheme();
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  // `owner` holds the remaining props, which include `open`, `onClose` and `onClosed`. The window
  // height serves as the closed position, because a shift by the full height puts the sheet below
  // the screen, however tall it is.
  const { translateY, scrollY, requestClose, scroll, drag } = useSheetMotion(owner, height);
  // Undefined until the first layout. Layout positions leave transforms out, so this is the
  // resting place of the sheet and does not change while the sheet slides.
  const [top, setTop] = useState<number>();
  const fill = { backgroundColor: backgroundColor ?? theme.background };

  // With a height of 800, the range ends at 480: a shift of 240 gives an opacity of 0.5, and from
  // 480 on it is 0. Clamping keeps it at 1 when the sheet is pulled above its place. The minimum
  // of 1 keeps the range from collapsing at height 0.
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: interpolate(translateY.value, [0, Math.max(height * 0.6, 1)], [1, 0], Extrapolation.CLAMP),
  }));
  const positionStyle = useAnimatedStyle(() => ({ transform: [{ translateY: translateY.value }] }));
  // Memoized so that a render caused by `setTop` does not hand a new context value to the
  // scrolling body.
  const sheetScroll = useMemo(
    () => ({
      scrollY,
      nativeScroll: (scrollView: ReactElement) => <GestureDetector gesture={scroll}>{scrollView}</GestureDetector>,
    }),
    [scrollY, scroll],
  );

  // The modal has no animation of its own, because `translateY` does all the movement. It needs
  // its own gesture root, since Android shows a modal outside the root view of the app.
  return (
    <Modal transparent visible animationType="none" statusBarTranslucent navigationBarTranslucent onRequestClose={requestClose}>
      <GestureHandlerRootView style={styles.layer}>
        <KeyboardRoom enabled={avoidKeyboard} style={[styles.layer, styles.column, { paddingTop: insets.top }]}>
          <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: theme.overlay }, backdropStyle]}>
            <Pressable accessibilityRole="button" accessibilityLabel="Close" onPress={requestClose} style={styles.layer} />
            {/* Without this guard, the second tap of a double tap would close the sheet that the first tap has opened. */}
            {owner.open && <SlipGuard />}
          </Animated.View>
          <GestureDetector gesture={drag}>
            <Animated.View
              testID="sheet"
              onLayout={({ nativeEvent }) => setTop(nativeEvent.layout.y)}
              style={[
                styles.place,
                { maxHeight: Math.round(height * maxHeightRatio), maxWidth: width >= 600 ? maxWidth : undefined },
                positionStyle,
              ]}
            >
              <View
                accessibilityViewIsModal
                style={[styles.panel, fill, safeAreaBottom && { paddingBottom: Math.max(insets.bottom, 12) }, style]}
              >
                <View style={[styles.grabber, { backgroundColor: theme.surfaceHigh }]} />
                <SheetScrollContext value={sheetScroll}>
                  <InSheetContext value={true}>
                    <OnSurfaceContext value={false}>{children}</OnSurfaceContext>
                  </InSheetContext>
                </SheetScrollContext>
              </View>
              <View style={[styles.below, fill]} />
            </Animated.View>
          </GestureDetector>
        </KeyboardRoom>
        <ModalToasts sheetTop={owner.open ? top : undefined} />
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  column: { justifyContent: 'flex-end' },
  place: { width: '100%', alignSelf: 'center', flexShrink: 1 },
  panel: {
    flexShrink: 1,
    overflow: 'hidden',
    borderTopLeftRadius: Radius.sheet,
    borderTopRightRadius: Radius.sheet,
    boxShadow: Shadows.floating,
  },
  grabber: { width: 44, height: 5, borderRadius: 3, marginVertical: 10, alignSelf: 'center' },
  /** Fills the gap below the panel while the panel moves a little above its place. */
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: 120 },
});

/*
 * Draws the sheet in a native modal window, as a panel at the bottom edge or as a centred dialog
 * in a wide window. `useSheetMotion` supplies the shared values and gestures: the animated styles
 * here turn the values into positions and opacities, and the panel's parts are wrapped in the
 * gestures. In return, the scrolling body reports its position, so that the gestures know when a
 * pull should move the sheet. The busy layer is rendered again in here, because a modal window
 * covers the rest of the app.
 */
import { useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { GestureDetector, GestureHandlerRootView, type NativeGesture } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { initialWindowMetrics, SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUi } from '@/kit/KitProvider';
import { SheetHeader } from '@/kit/SheetHeader';
import { SlipGuard } from '@/kit/SlipGuard';
import { InSheetContext, OnSurfaceContext } from '@/kit/surface';
import { KeyboardRoom } from '@/platform/input/KeyboardRoom';
import { BusyLayer } from '@/pos/ui/Loader';
import type { SheetProps } from './Sheet';
import { useSheetMotion } from './sheetMotion';
import { useTablet } from './useTablet';

type Props = SheetProps & { onClosed: () => void };

/** The sheet in its own window, mounted from the start of its opening until the end of its closing. */
export default function SheetPanel(props: Props) {
  // The modal is constantly visible and has no animation of its own, because the panel still has
  // to animate after `visible` has become false. `onClosed` then lets the parent unmount it. The
  // system's back action goes through `onClose` as well, and does nothing without it.
  return (
    <Modal
      aria-label={props.title}
      transparent
      visible
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      hardwareAccelerated
      onRequestClose={props.onClose}
    >
      <GestureHandlerRootView style={styles.window}>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <Panel {...props} />
        </SafeAreaProvider>
        <BusyLayer />
      </GestureHandlerRootView>
    </Modal>
  );
}

/**
 * A component of its own, because the insets must be read below the SafeAreaProvider of this
 * window.
 */
function Panel({ title, subtitle, headerRight, footer, children, scroll = true, maxWidth = 560, ...rest }: Props) {
  const { color, radius, liftLg } = useUi();
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const wide = useTablet();
  const { onClose } = rest;
  // Dragging is limited to the bottom sheet, and to sheets that the user may close.
  const { reducedMotion, progress, dragY, scrollTop, ...gestures } = useSheetMotion(rest, !wide && !!onClose);
  // An estimate for the first frames, until the layout reports the real height. In a window with a
  // height of 800 it is 400.
  const panelHeight = useSharedValue(Math.min(420, height * 0.5));

  // The backdrop fades with the opening and also while the panel is pulled down. With a fully open
  // panel of 400 and a pull of 100, the opacity is 1 * (1 - 0.25) = 0.75.
  const backdropMotion = useAnimatedStyle(() => ({
    opacity: progress.value * (1 - Math.min(1, dragY.value / panelHeight.value)),
  }));
  // The dialog fades and grows slightly. The bottom sheet slides: with a height of 400 it starts
  // 424 points lower, and at a progress of 0.5 it is 212 points lower. The pull is added on top,
  // so a sheet released halfway closes from where the finger left it. With reduced motion, a fade
  // replaces the growing and sliding, but the sheet still follows the finger.
  const panelMotion = useAnimatedStyle(() => {
    if (wide) return { opacity: progress.value, transform: [{ scale: reducedMotion ? 1 : 0.97 + 0.03 * progress.value }] };
    if (reducedMotion) return { opacity: progress.value, transform: [{ translateY: dragY.value }] };
    return { opacity: 1, transform: [{ translateY: (1 - progress.value) * (panelHeight.value + 24) + dragY.value }] };
  });

  const panelSize: ViewStyle = wide
    ? { width: Math.min(maxWidth, width - 48), maxHeight: height * 0.86, borderRadius: radius.sheet }
    : { width: '100%', maxHeight: height * 0.92, borderTopLeftRadius: radius.sheet, borderTopRightRadius: radius.sheet };
  // A centred dialog does not touch the bottom edge, so it needs no room for the system's bar
  // there.
  const bottomInset = wide ? 0 : insets.bottom;

  return (
    <KeyboardRoom style={[styles.window, wide ? styles.centred : styles.atBottom, { paddingTop: insets.top }]}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color.overlay }, backdropMotion]}>
        <Pressable accessibilityRole="button" accessibilityLabel="Close" onPress={onClose} style={styles.window} />
        {/* The second tap of a double tap may hit this backdrop and close the new sheet, so ignore taps for a moment. */}
        {rest.visible && <SlipGuard />}
      </Animated.View>
      <Animated.View
        accessibilityViewIsModal
        onLayout={({ nativeEvent }) => {
          // Keeps the slide and the backdrop's fade in step with the real height, also when the
          // content grows or shrinks.
          panelHeight.value = nativeEvent.layout.height;
        }}
        style={[styles.panel, { backgroundColor: color.page }, liftLg, panelSize, panelMotion]}
      >
        <InSheetContext value>
          <OnSurfaceContext value={false}>
            <GestureDetector gesture={gestures.head}>
              <View collapsable={false}>
                {!wide && (
                  <View style={styles.grabZone}>
                    <View style={[styles.grabBar, { backgroundColor: color.track }]} />
                  </View>
                )}
                <SheetHeader title={title} subtitle={subtitle} headerRight={headerRight} onClose={onClose} style={styles.head} />
              </View>
            </GestureDetector>
            <GestureDetector gesture={gestures.body}>
              <View collapsable={false} style={styles.shrinks}>
                {scroll ? (
                  <ScrollingBody scrollTop={scrollTop} listGesture={gestures.list} scrollRef={rest.scrollRef}>
                    {children}
                  </ScrollingBody>
                ) : (
                  <View style={[styles.shrinks, styles.body]}>{children}</View>
                )}
              </View>
            </GestureDetector>
            {footer ? (
              <View style={[styles.footer, { paddingBottom: 18 + bottomInset }]}>{footer}</View>
            ) : (
              <View style={{ height: bottomInset }} />
            )}
          </OnSurfaceContext>
        </InSheetContext>
      </Animated.View>
    </KeyboardRoom>
  );
}

type BodyProps = Pick<SheetProps, 'scrollRef' | 'children'> & { scrollTop: SharedValue<number>; listGesture: NativeGesture };

/**
 * Used only if `scroll` is on. Otherwise `scrollTop` stays 0, and a pull on the body moves the
 * sheet at once.
 */
function ScrollingBody({ scrollTop, listGesture, scrollRef, children }: BodyProps) {
  const [atTop, setAtTop] = useState(true);
  // At the top of the list, the browser only handles scrolling down. The opposite gesture can move the sheet.
  const touchAction = atTop ? 'pan-down' : 'pan-y';
  return (
    <GestureDetector gesture={listGesture}>
      <ScrollView
        ref={scrollRef}
        // Makes a body without buttons scrollable by keyboard.
        tabIndex={0}
        keyboardShouldPersistTaps="handled"
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          // The shared value serves the gestures, which read it without rendering. The state below
          // serves `touchAction`, and renders again only when the list reaches or leaves its top.
          // Both sides treat up to 0.5 as the top, so change that limit here and in
          // `useSheetMotion` together.
          scrollTop.value = nativeEvent.contentOffset.y;
          setAtTop(nativeEvent.contentOffset.y <= 0.5);
        }}
        style={styles.list}
        contentContainerStyle={[styles.body, { touchAction } as ViewStyle]}
      >
        {children}
      </ScrollView>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  atBottom: { justifyContent: 'flex-end' },
  panel: { flexShrink: 1 },
  grabZone: { alignItems: 'center', paddingTop: 10, paddingBottom: 4 },
  grabBar: { width: 44, height: 5, borderRadius: 3 },
  head: { paddingTop: 14 },
  shrinks: { flexShrink: 1 },
  list: { flexGrow: 0, flexShrink: 1 },
  body: { paddingHorizontal: 18, paddingBottom: 12 },
  footer: { paddingHorizontal: 18, paddingTop: 6 },
});

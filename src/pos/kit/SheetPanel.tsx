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

function Panel({ title, subtitle, headerRight, footer, children, scroll = true, maxWidth = 560, ...owner }: Props) {
  const { color, radius, liftLg } = useUi();
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const wide = useTablet();
  const { onClose } = owner;
  const { still, progress, dragY, scrollTop, list, head, body } = useSheetMotion(owner, !wide && !!onClose);
  const panelHeight = useSharedValue(Math.min(420, height * 0.5));

  const dimming = useAnimatedStyle(() => ({
    opacity: progress.value * (1 - Math.min(1, dragY.value / panelHeight.value)),
  }));
  const position = useAnimatedStyle(() => {
    if (wide) return { opacity: progress.value, transform: [{ scale: still ? 1 : 0.97 + 0.03 * progress.value }] };
    if (still) return { opacity: progress.value, transform: [{ translateY: dragY.value }] };
    return { opacity: 1, transform: [{ translateY: (1 - progress.value) * (panelHeight.value + 24) + dragY.value }] };
  });

  const place: ViewStyle = wide
    ? { width: Math.min(maxWidth, width - 48), maxHeight: height * 0.86, borderRadius: radius.sheet }
    : { width: '100%', maxHeight: height * 0.92, borderTopLeftRadius: radius.sheet, borderTopRightRadius: radius.sheet };
  const bottom = wide ? 0 : insets.bottom;

  return (
    <KeyboardRoom style={[styles.window, wide ? styles.centred : styles.atBottom, { paddingTop: insets.top }]}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color.overlay }, dimming]}>
        <Pressable accessibilityRole="button" accessibilityLabel="Close" onPress={onClose} style={styles.window} />
        {/* The second tap of a double tap may hit this backdrop and close the new sheet, so ignore taps for a moment. */}
        {owner.visible && <SlipGuard />}
      </Animated.View>
      <Animated.View
        accessibilityViewIsModal
        onLayout={({ nativeEvent }) => {
          panelHeight.value = nativeEvent.layout.height;
        }}
        style={[styles.panel, { backgroundColor: color.page }, liftLg, place, position]}
      >
        <InSheetContext value>
          <OnSurfaceContext value={false}>
            <GestureDetector gesture={head}>
              <View collapsable={false}>
                {!wide && (
                  <View style={styles.grabZone}>
                    <View style={[styles.grabBar, { backgroundColor: color.track }]} />
                  </View>
                )}
                <SheetHeader title={title} subtitle={subtitle} headerRight={headerRight} onClose={onClose} style={styles.head} />
              </View>
            </GestureDetector>
            <GestureDetector gesture={body}>
              <View collapsable={false} style={styles.shrinks}>
                {scroll ? (
                  <ScrollingBody scrollTop={scrollTop} list={list} scrollRef={owner.scrollRef}>
                    {children}
                  </ScrollingBody>
                ) : (
                  <View style={[styles.shrinks, styles.body]}>{children}</View>
                )}
              </View>
            </GestureDetector>
            {footer ? (
              <View style={[styles.footer, { paddingBottom: 18 + bottom }]}>{footer}</View>
            ) : (
              <View style={{ height: bottom }} />
            )}
          </OnSurfaceContext>
        </InSheetContext>
      </Animated.View>
    </KeyboardRoom>
  );
}

type BodyProps = Pick<SheetProps, 'scrollRef' | 'children'> & { scrollTop: SharedValue<number>; list: NativeGesture };

function ScrollingBody({ scrollTop, list, scrollRef, children }: BodyProps) {
  const [atTop, setAtTop] = useState(true);
  // At the top of the list, a finger that moves down moves the sheet. In CSS, "pan-down" leaves only the other direction to the
  // browser.
  const touchAction = atTop ? 'pan-down' : 'pan-y';
  return (
    <GestureDetector gesture={list}>
      <ScrollView
        ref={scrollRef}
        // Makes a body without buttons scrollable by keyboard.
        tabIndex={0}
        keyboardShouldPersistTaps="handled"
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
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

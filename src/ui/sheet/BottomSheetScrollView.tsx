/*
 * Renders a scroll view that tells the sheet around it how far it is scrolled, and that also works
 * without a sheet. Layout, content size and scroll events update the state, which decides whether
 * the lower edge fades and, inside a sheet, which touches the browser may handle. Each event is
 * measured here first and then passed to the caller's handler.
 */
import { type RefObject, use, useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, useTheme } from '@/core/theme/themeColors';
import { SheetScrollContext } from './sheetScroll';

type Props = ScrollViewProps & { scrollRef?: RefObject<ScrollView | null> };

/** The scrolling body of a sheet. The lower edge fades if there is more content below. */
export function BottomSheetScrollView({
  scrollRef,
  style,
  contentContainerStyle,
  onScroll,
  onLayout,
  onContentSizeChange,
  ...rest
}: Props) {
  const { background } = useTheme();
  const sheet = use(SheetScrollContext);
  const ownRef = useRef<ScrollView>(null);
  const ref = scrollRef ?? ownRef;
  const [contentHeight, setContentHeight] = useState(0);
  const [visibleHeight, setVisibleHeight] = useState(0);
  const [atTop, setAtTop] = useState(true);
  const [atEnd, setAtEnd] = useState(false);
  // Both heights start at 0, so nothing overflows before they are measured. Up to 4 extra pixels
  // do not count: content of 404 in a view of 400 does not overflow.
  const overflows = contentHeight > visibleHeight + 4;

  useEffect(() => {
    // The cleanup cancels the flash if the sheet's body is removed within 450 ms.
    const flash = setTimeout(() => ref.current?.flashScrollIndicators(), 450);
    return () => clearTimeout(flash);
  }, [ref]);

  // At the top, moving the finger down drags the sheet. With "pan-down", the browser scrolls only if the finger first moves up.
  const touchAction = atTop ? (overflows ? 'pan-down' : 'none') : 'pan-y';

  // `rest` comes after the defaults, so a caller can change them. The styles and handlers come
  // after `rest` and combine the caller's with those needed here.
  const scrollView = (
    <ScrollView
      ref={ref}
      persistentScrollbar
      indicatorStyle={background === Colors.dark.background ? 'white' : 'black'}
      keyboardShouldPersistTaps="handled"
      overScrollMode="never"
      scrollEventThrottle={16}
      {...rest}
      style={[styles.body, style]}
      contentContainerStyle={[sheet && ({ touchAction } as ViewStyle), contentContainerStyle]}
      onScroll={(event) => {
        const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
        if (sheet) sheet.scrollY.value = contentOffset.y;
        setAtTop(contentOffset.y <= 1);
        // The last 8 pixels count as the end. With content of 900 in a view of 400, the fade
        // disappears from an offset of 492.
        setAtEnd(contentOffset.y + layoutMeasurement.height >= contentSize.height - 8);
        onScroll?.(event);
      }}
      onLayout={(event) => {
        setVisibleHeight(event.nativeEvent.layout.height);
        onLayout?.(event);
      }}
      onContentSizeChange={(width, height) => {
        setContentHeight(height);
        onContentSizeChange?.(width, height);
      }}
    />
  );

  return (
    <View style={styles.shrinks}>
      {sheet ? sheet.nativeScroll(scrollView) : scrollView}
      {overflows && !atEnd && (
        <View style={styles.edge}>
          {FADE_BANDS.map((band) => (
            <View key={band.opacity} style={[band, { backgroundColor: background }]} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Ten strips of 2 pixels, from opacity 0.1 at the top to 1 at the bottom, make a fade 20 pixels
 * high. Each opacity is different, so it can serve as the key.
 */
const FADE_BANDS = Array.from({ length: 10 }, (_, i) => ({ height: 2, opacity: (i + 1) / 10 }));

/**
 * The body does not grow, so a short content keeps the sheet low, but it shrinks and scrolls if
 * space runs out. The fade lets touches through to the content below it.
 */
const styles = StyleSheet.create({
  shrinks: { flexShrink: 1 },
  body: { flexGrow: 0, flexShrink: 1 },
  edge: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});

import { memo, useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { AppImage } from '@/pos/kit/AppImage';
import { verbatim } from '@/pos/language/current';
import type { Slide } from './slides';

/** The user has chosen a picture if the slider has not moved for this time. */
const SETTLED_MS = 120;

type Props = {
  slides: Slide[];
  name: string;
  /** The number of the visible picture, starting at 1. */
  imageNo: number;
  /** Called when the user has swiped to another picture. */
  setImageNo: (imageNo: number) => void;
  onPrimaryImageLoaded?: (url: string) => void;
};

/** The pictures of a product and its variants, one per page. */
export const Slider = memo(function Slider({ slides, name, imageNo, setImageNo, onPrimaryImageLoaded }: Props) {
  const { color, radius, tabular } = useUi();
  const windowWidth = useWindowDimensions().width;
  const [measuredWidth, setMeasuredWidth] = useState(0);
  const side = Math.min(Math.max(Math.floor(measuredWidth) || Math.min(windowWidth - 32, 768), 220), 540);
  const square = { width: side, height: side };

  const pager = useRef<ScrollView>(null);
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Do not animate. Otherwise, a picture that only passes during the animation could change the chosen variant.
  const showPage = useCallback(() => pager.current?.scrollTo({ x: (imageNo - 1) * side, animated: false }), [imageNo, side]);
  useEffect(() => {
    showPage();
    return () => clearTimeout(settleTimer.current);
  }, [showPage]);

  function handleScroll(x: number) {
    clearTimeout(settleTimer.current);
    const page = Math.round(x / side) + 1;
    const isOnPage = Math.abs(x - (page - 1) * side) < 2;
    if (isOnPage && page !== imageNo) settleTimer.current = setTimeout(() => setImageNo(page), SETTLED_MS);
  }

  return (
    <View style={styles.frame} onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setMeasuredWidth(layout.width)}>
      <View style={[square, styles.clips, { borderRadius: radius.inner }]}>
        <ScrollView
          ref={pager}
          horizontal
          pagingEnabled
          tabIndex={slides.length > 1 ? 0 : undefined}
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => handleScroll(nativeEvent.contentOffset.x)}
          onContentSizeChange={showPage}
        >
          {slides.map(({ url, variant }, i) => (
            <AppImage
              key={i}
              source={{ uri: url }}
              alt={verbatim(variant?.product_variant_name || name)}
              displayWidth={side}
              resizeMode="contain"
              onLoadEnd={i === 0 ? () => onPrimaryImageLoaded?.(url) : undefined}
              style={square}
            />
          ))}
        </ScrollView>
        <Txt v="tiny" color={color.onInk} style={[styles.pill, tabular, { backgroundColor: color.ink }]}>
          {`${imageNo}/${slides.length}`}
        </Txt>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { alignItems: 'center' },
  clips: { overflow: 'hidden' },
  pill: { position: 'absolute', left: 8, bottom: 8, paddingHorizontal: 9, paddingVertical: 3, borderRadius: 999 },
});

/*
 * Shows review photos full screen in a horizontal pager, one photo per screen width. The outer
 * component decides whether anything is shown, and the inner one scrolls to the chosen photo after
 * mounting. From then on the scroll position sets the current index, which drives the counter, the
 * dots and the link to the original. Closing is left to the parent through onClose.
 */
import { useEffect, useRef, useState } from 'react';
import { Image, Modal, ScrollView, type ScrollViewProps, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useT } from '@/core/i18n/translate';
import { resolveMediaUrl } from '@/core/shop/media';
import { Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { clamp } from '@/lib/numbers/number';
import { openLink } from '@/platform/apps/openLink';
import '@/texts/storefront/reviews';
import type { ReviewPhoto } from './records';

const WHITE = '#FFFFFF';

/**
 * The index type is a parameter because the outer component accepts null for "closed", while the
 * pager needs a number.
 */
type Props<Index> = { photos: ReviewPhoto[]; index: Index; onClose: () => void };

/**
 * The check is against null because 0 is a valid index, the first photo. The key mounts a new
 * pager for each index, so its state starts at the photo that was opened and not at the one viewed
 * before.
 */
export const ReviewPhotoViewer = ({ index, ...props }: Props<number | null>) =>
  index !== null && props.photos.length > 0 && <PhotoPager key={index} index={index} {...props} />;

/**
 * Assumes at least one photo and a real index, which the component above ensures.
 */
function PhotoPager({ photos, index, onClose }: Props<number>) {
  const t = useT();
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const pager = useRef<ScrollView>(null);
  // The index prop is only the starting value. Swiping changes this state and not the prop.
  const [current, setCurrent] = useState(index);
  // The pages prefer the medium size, but the link opens the full address of the photo on screen.
  // It follows the swipes, and the button is left out if there is no address.
  const original = resolveMediaUrl(photos[current]?.url);

  // Pages are exactly as wide as the window, so index 2 at a width of 400 means scrolling to 800.
  // The jump isn't animated, so the photos before it don't slide past.
  useEffect(() => {
    // Wait for the layout, because the pages have no width until then.
    const timer = setTimeout(() => pager.current?.scrollTo({ x: index * width, animated: false }));
    // Cancels a jump that is still waiting if the viewer closes or the width changes first.
    return () => clearTimeout(timer);
  }, [index, width]);

  // Turns the scroll offset into a page: 790 at a width of 400 is 1.975, which rounds to 2.
  // Math.max prevents a division by zero, and the clamp keeps the index in the list when the pager
  // bounces past either end. It also runs when the momentum ends, because the scroll events are
  // throttled and may miss the final position.
  const updateCurrent: ScrollViewProps['onScroll'] = ({ nativeEvent }) =>
    setCurrent(clamp(Math.round(nativeEvent.contentOffset.x / Math.max(1, width)), 0, photos.length - 1));

  // The bar and the dots float above the pager, and the safe area insets keep them clear of the
  // status bar and the home indicator. With a single photo there are no dots.
  return (
    <Modal
      statusBarTranslucent
      animationType="fade"
      supportedOrientations={['portrait', 'landscape']}
      aria-label={t('reviews.photo')}
      onRequestClose={onClose}
    >
      <View style={styles.dark}>
        <ScrollView
          ref={pager}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={200}
          onScroll={updateCurrent}
          onMomentumScrollEnd={updateCurrent}
        >
          {photos.map(({ id, medium_url, url }) => (
            <Image
              key={id}
              source={{ uri: resolveMediaUrl(medium_url || url) }}
              resizeMode="contain"
              accessibilityLabel={t('reviews.photo')}
              style={{ width, height }}
            />
          ))}
        </ScrollView>
        <View style={[styles.bar, { top: insets.top + 8 }]}>
          <Txt v="smallBold" color={WHITE} style={styles.counter}>
            {t('reviews.photoCounter', { current: current + 1, total: photos.length })}
          </Txt>
          {!!original && (
            <Tap onPress={() => openLink(original)} pressedStyle={styles.pressed} style={[styles.button, styles.pill]}>
              <Icon name="external-link" size={16} color={WHITE} />
              <Txt v="smallBold" color={WHITE}>
                {t('reviews.photoOriginal')}
              </Txt>
            </Tap>
          )}
          <Tap
            accessibilityLabel={t('reviews.close')}
            hitSlop={8}
            onPress={onClose}
            pressedStyle={styles.pressed}
            style={styles.button}
          >
            <Icon name="x" size={22} color={WHITE} />
          </Tap>
        </View>
        {photos.length > 1 && (
          <View style={[styles.dots, { bottom: insets.bottom + 20 }]}>
            {photos.map(({ id }, i) => (
              <View key={id} style={[styles.dot, i !== current && styles.faint]} />
            ))}
          </View>
        )}
      </View>
    </Modal>
  );
}

/**
 * The half-transparent button background keeps the white icons readable on bright photos. The dots
 * are white as well, and those of the other pages are faded.
 */
const styles = StyleSheet.create({
  dark: { flex: 1, backgroundColor: '#000000' },
  bar: { position: 'absolute', left: 16, right: 16, flexDirection: 'row', alignItems: 'center', gap: 10 },
  counter: { flex: 1 },
  button: {
    minWidth: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255,255,255,0.16)',
  },
  pill: { flexDirection: 'row', gap: 6, paddingHorizontal: 14 },
  pressed: { opacity: 0.7 },
  dots: { position: 'absolute', alignSelf: 'center', flexDirection: 'row', gap: 6 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: WHITE },
  faint: { opacity: 0.35 },
});

/*
 * Holds the building blocks that show a review's rating, photos, status, reports, reviewer and
 * time, plus a few layout helpers. The components take a review or plain values and keep no state.
 * Colours come from the theme and texts from the translations, while status and report rules come
 * from the records module. Time and reviewer are offered as functions that return a string,
 * because callers place them in different text styles.
 */
import type { ComponentProps, ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { resolveMediaUrl } from '@/core/shop/media';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useTheme } from '@/core/theme/themeColors';
import { Button } from '@/kit/Button';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { num } from '@/lib/numbers/number';
import { formatUtcDateTime } from '@/lib/time/dates';
import { StatusChip } from '@/ui/bento/StatusChip';
import { Inset } from '@/ui/tiles/Inset';
import { Wrap } from '@/ui/Wrap';
import '@/texts/storefront/reviews';
import { type ProductReview, type ReviewPhoto, reportCount, reviewStatusKey, reviewStatusTone } from './records';

/** Small components that the reviews page and its sheets share. */

// A filled star, because the star in the Feather icons is only an outline.
const STAR = 'M12 2l3.09 6.26L22 9.27l-5 4.87 1.18 6.88L12 17.77l-6.18 3.25L7 14.14 2 9.27l6.91-1.01z';

/**
 * Draws five stars in one SVG. Each star is 24 units wide in a 120 unit view box, so star i is
 * shifted by i * 24 and the size only scales the whole picture. Screen readers get a single label
 * such as "4/5".
 */
export function StarRating({ rating, size = 14 }: { rating?: number | null; size?: number }) {
  const { warning, border } = useTheme();
  // Only whole stars are drawn: 3.4 fills three and 3.5 fills four. The label uses the rounded
  // number too.
  const stars = Math.round(num(rating));
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={`${stars}/5`}>
      <Svg width={size * 5} height={size} viewBox="0 0 120 24">
        {[0, 1, 2, 3, 4].map((i) => (
          <Path key={i} d={STAR} transform={`translate(${i * 24} 0)`} fill={i < stars ? warning : border} />
        ))}
      </Svg>
    </View>
  );
}

/**
 * Without max, the strip shows all photos. The index given to onOpen counts from the start of the
 * full list.
 */
type StripProps = { photos: ReviewPhoto[]; size?: number; max?: number; onOpen: (index: number) => void };

/**
 * Shows thumbnails that open a photo when pressed, and marks on the last one how many more there
 * are.
 */
export function PhotoStrip({ photos, size = 56, max, onOpen }: StripProps) {
  const t = useT();
  const { surface } = useTheme();
  // The cut is made at the end, so positions here match those in the full list. An undefined max
  // cuts nothing.
  const visiblePhotos = photos.slice(0, max);
  // With seven photos and a max of four, this is 3, and the fourth thumbnail is covered with "+3".
  // Pressing it still opens the fourth photo.
  const hiddenCount = photos.length - visiblePhotos.length;
  return (
    <Wrap>
      {visiblePhotos.map(({ id, thumb_url, url }, i) => (
        <Tap
          key={id}
          accessibilityLabel={`${t('reviews.photo')} ${i + 1}`}
          onPress={() => onOpen(i)}
          pressedStyle={styles.pressed}
          style={[styles.photo, { backgroundColor: surface }]}
        >
          <Image
            source={{ uri: resolveMediaUrl(thumb_url || url) }}
            resizeMethod="resize"
            style={{ width: size, height: size }}
          />
          {hiddenCount > 0 && i === visiblePhotos.length - 1 && (
            <View style={[StyleSheet.absoluteFill, styles.veil]}>
              <Txt v="bodyBold" color="#FFFFFF">{`+${hiddenCount}`}</Txt>
            </View>
          )}
        </Tap>
      ))}
    </Wrap>
  );
}

export function ReviewStatusChip({ review }: { review: ProductReview }) {
  const t = useT();
  return <StatusChip label={t(reviewStatusKey(review.status))} tone={reviewStatusTone(review.status)} />;
}

/**
 * Without reports the result is false, which React renders as nothing, so callers can place this
 * chip without a check.
 */
export function ReportsChip({ review }: { review: ProductReview }) {
  const t = useT();
  const count = reportCount(review);
  return count > 0 && <StatusChip label={t('reviews.reportsBadge', { count })} tone="danger" />;
}

export function InfoBox({ icon, children }: { icon: GlyphName; children: ReactNode }) {
  const { textSecondary } = useTheme();
  return (
    <Inset style={styles.info}>
      <Icon name={icon} size={16} color={textSecondary} />
      <View style={styles.infoTexts}>{children}</View>
    </Inset>
  );
}

/**
 * The props are spread last, so a caller can override the defaults, as the sheet does with the
 * 'primary' variant.
 */
export const SmallButton = (props: ComponentProps<typeof Button>) => <Button size="sm" variant="soft" {...props} />;

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Txt v="label" accessibilityRole="header">
      {title}
    </Txt>
    {children}
  </View>
);

/**
 * Returns a formatter instead of a text. The hooks then run once at the top of a component, and
 * the formatter can be called inside conditions, where a hook must not be.
 */
export function useReviewTime() {
  const locale = useLocale();
  const zone = useShopTimezone();
  return (time: string) => formatUtcDateTime(time, locale, zone);
}

/**
 * Takes t as an argument because this is a plain function and not a hook. A verified purchase adds
 * a second part after the dot, and a missing or empty name becomes the fallback text.
 */
export const reviewerOf = ({ customer, verified_purchase }: ProductReview, t: (key: string) => string) =>
  `${customer?.name || t('reviews.customerFallback')}${isOn(verified_purchase) ? ` · ${t('reviews.verified')}` : ''}`;

/**
 * The overflow rule clips both the image and the dark veil to the rounded corners.
 */
const styles = StyleSheet.create({
  section: { gap: 8, marginTop: 4 },
  photo: { borderRadius: 10, overflow: 'hidden' },
  pressed: { opacity: 0.85 },
  veil: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.45)' },
  info: { flexDirection: 'row', gap: 10, borderRadius: 14 },
  infoTexts: { flex: 1, gap: 4 },
});

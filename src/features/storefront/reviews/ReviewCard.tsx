/*
 * Draws one review as a pressable row of a list, with product, stars, status, text, photos,
 * reviewer and shop reply. The card keeps no state: the parent passes the selection in and gets
 * each press back through a callback. In select mode a press toggles the review and the menu is
 * gone; otherwise a press opens the review, and a long press or the menu button opens its menu.
 * Photos have their own press target in both modes.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { resolveMediaUrl } from '@/core/shop/media';
import { useTheme } from '@/core/theme/themeColors';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import '@/texts/storefront/reviews';
import { PhotoStrip, ReportsChip, ReviewStatusChip, reviewerOf, StarRating, useReviewTime } from './ReviewContent';
import { isFeatured, type ProductReview, type ReviewPhoto } from './records';

type Props = {
  /**
   * The parent adds the selected flag to the review itself, so one object carries both. A missing
   * flag counts as not selected.
   */
  row: ProductReview & { selected?: boolean };
  selectMode: boolean;
  onOpen: (review: ProductReview) => void;
  onToggleSelect: (id: number) => void;
  /**
   * Gets the whole photo list, not only the thumbnails on the card. The index refers to that list.
   */
  onOpenPhoto: (photos: ReviewPhoto[], index: number) => void;
  onMenu: (review: ProductReview) => void;
};

/**
 * The card and the Tap inside it share the same handlers. A press on the padding or the reviewer
 * line thus does the same as one on the text, while screen readers get just the inner Tap as the
 * button or checkbox.
 */
export function ReviewCard({ row: review, selectMode, onOpen, onToggleSelect, onOpenPhoto, onMenu }: Props) {
  const t = useT();
  const theme = useTheme();
  const { radius } = useUi();
  const timeOf = useReviewTime();
  const { selected = false } = review;
  // A review without a product, or with an empty product name, still gets a readable heading.
  const name = review.product?.product_name || t('reviews.noProduct');
  // Names both the main press target and the menu button, so that a screen reader user can tell
  // the menus of different rows apart.
  const label = `${name}, ${review.customer?.name || t('reviews.customerFallback')}`;
  const text = joinWithDots(review.review_title, review.review);
  // Without a picture address, the thumbnail box shows a package icon instead.
  const picture = resolveMediaUrl(review.product?.image_url);
  // The strip and onOpenPhoto use this same array. The strip shows the first four photos at most,
  // so index 2 in the strip is also index 2 here.
  const photos = rowsOf(review.photos);
  // There is no long press in select mode, so the menu can't open while reviews are being picked.
  const pressProps = selectMode
    ? { onPress: () => onToggleSelect(review.id) }
    : { onPress: () => onOpen(review), onLongPress: () => onMenu(review) };

  // Screen readers ignore the card itself, so that they find its text, photos and menu separately.
  return (
    <Pressable
      {...pressProps}
      accessible={false}
      tabIndex={-1}
      style={[styles.card, selected && { backgroundColor: theme.accentMuted, borderRadius: radius.tile }]}
    >
      <Tap
        {...pressProps}
        accessibilityLabel={label}
        accessibilityRole={selectMode ? 'checkbox' : 'button'}
        accessibilityState={selectMode ? { checked: selected } : undefined}
        style={styles.texts}
      >
        <View style={[styles.line, !selectMode && styles.besideMenu]}>
          {selectMode && (
            <Icon name={selected ? 'check-square' : 'square'} size={20} color={selected ? theme.accent : theme.textSecondary} />
          )}
          <View style={[styles.thumb, { backgroundColor: theme.surface }]}>
            {picture ? (
              <Image source={{ uri: picture }} resizeMethod="resize" style={styles.thumb} />
            ) : (
              <Icon name="package" size={18} color={theme.textMuted} />
            )}
          </View>
          <View style={styles.grow}>
            <Txt v="bodyBold" numberOfLines={1}>
              {name}
            </Txt>
            <View style={styles.line}>
              <StarRating rating={review.rating} />
              {isFeatured(review) && (
                <View accessible accessibilityRole="image" accessibilityLabel={t('reviews.pinned')}>
                  <Icon name="bookmark" size={14} color={theme.accent} />
                </View>
              )}
            </View>
          </View>
          <View style={styles.chips}>
            <ReviewStatusChip review={review} />
            <ReportsChip review={review} />
          </View>
        </View>
        <Txt v={text ? 'body' : 'muted'} numberOfLines={2}>
          {text || t('reviews.noText')}
        </Txt>
      </Tap>
      {photos.length > 0 && <PhotoStrip photos={photos} size={52} max={4} onOpen={(index) => onOpenPhoto(photos, index)} />}
      <View style={styles.line}>
        <Txt v="small" numberOfLines={1} style={styles.grow}>
          {reviewerOf(review, t)}
        </Txt>
        <Txt v="tiny">{timeOf(review.created_at)}</Txt>
      </View>
      {!!review.admin_reply && (
        <View style={styles.line}>
          <Icon name="corner-up-left" size={14} color={theme.accent} />
          <Txt v="small" numberOfLines={1} style={styles.grow}>
            {review.admin_reply}
          </Txt>
        </View>
      )}
      {!selectMode && (
        <View style={styles.menu}>
          <CrudRowMenuButton of={label} onPress={() => onMenu(review)} />
        </View>
      )}
    </Pressable>
  );
}

/**
 * The menu button is positioned absolutely over the top right corner and takes no space in the
 * row. The right padding of besideMenu keeps the chips from sliding under it, and is left out in
 * select mode, where there is no button. The minWidth of 0 lets long names shrink to one line
 * instead of pushing the chips out.
 */
const styles = StyleSheet.create({
  card: { padding: 14, gap: 8 },
  texts: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  besideMenu: { paddingRight: 32 },
  grow: { flex: 1, minWidth: 0, gap: 2 },
  thumb: { width: 40, height: 40, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  chips: { alignItems: 'flex-end', gap: 4 },
  menu: { position: 'absolute', top: 14, right: 4 },
});

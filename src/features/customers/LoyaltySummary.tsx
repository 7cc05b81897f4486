/*
 * Draws an accent tile with one large value and up to two ways to act on it: a button at the end
 * of the tile and a link below the value. While loading, a skeleton takes the place of the tile.
 * The feedback has a tile of its own outside that choice, so it stays visible during loading.
 */
import { StyleSheet } from 'react-native';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { alpha } from '@/lib/look/colour';
import { BentoTile } from '@/ui/bento/BentoTile';
import { Skeleton } from '@/ui/skeleton/Skeleton';

/**
 * A button or link needs both its label and its handler; with one of them missing it is not drawn.
 * A `value` of 0 is shown as "0", and a missing value as empty text.
 */
type Props = {
  icon: GlyphName;
  label: string;
  value?: string | number;
  caption?: string;
  loading?: boolean;
  actionLabel?: string;
  onAction?: () => void;
  secondaryLabel?: string;
  onSecondary?: () => void;
  feedback?: string;
};

/** The card at the top of the pages for point rewards and segments, with one large number. */
export function LoyaltySummary({ value, loading, actionLabel, onAction, secondaryLabel, onSecondary, feedback, ...tile }: Props) {
  const { color, radius } = useUi();
  // `!!` turns an empty label into false. An empty string would otherwise be passed on as the
  // content of `trailing`.
  const action = !!actionLabel && onAction && (
    <Tap
      onPress={onAction}
      accessibilityLabel={actionLabel}
      style={[styles.action, { backgroundColor: alpha(color.onPrimary, 0.2), borderRadius: radius.button }]}
    >
      <Icon name="plus" size={14} color={color.onPrimary} />
      <Txt v="smallBold" color={color.onPrimary}>
        {actionLabel}
      </Txt>
    </Tap>
  );
  // The skeleton is higher if a second label is given (148 instead of 116), so that the page moves
  // less when the tile with the link replaces it.
  return (
    <>
      {loading ? (
        <Skeleton height={secondaryLabel ? 148 : 116} radius={radius.card} />
      ) : (
        <BentoTile {...tile} tone="accent" value={String(value ?? '')} trailing={action}>
          {!!secondaryLabel && onSecondary && (
            <Tap onPress={onSecondary} accessibilityRole="link" accessibilityLabel={secondaryLabel} style={styles.link}>
              <Txt v="smallBold" color={color.onPrimary}>{`${secondaryLabel} ›`}</Txt>
            </Tap>
          )}
        </BentoTile>
      )}
      {!!feedback && (
        <BentoTile tone="soft">
          <Txt v="smallBold" color={color.accent}>
            {feedback}
          </Txt>
        </BentoTile>
      )}
    </>
  );
}

/**
 * With its margins, the link takes up 44 - 6 - 12 = 26 points of the layout, while the area for
 * the finger keeps its 44.
 */
const styles = StyleSheet.create({
  action: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 36, paddingHorizontal: 12 },
  // The link is high enough for a finger. The negative margins keep the card small.
  link: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: 44, marginTop: -6, marginBottom: -12 },
});

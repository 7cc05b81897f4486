/*
 * Draws a sideways scrolling strip with one pressable slide for each banner. The strip hands the
 * rows and the edit callback to `MemoRows`, which uses `Slide` for a row, and a press gives the
 * whole banner back to the caller. It holds no state of its own.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { resolveMediaUrl } from '@/core/shop/media';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { REACH } from '@/ui/bento/BentoControls';
import { MemoRows } from '@/ui/bento/MemoRows';
import '@/texts/storefront/storeContent';
import type { StoreBanner } from './api';

type Props = { onEdit: (banner: StoreBanner) => void };

/** The pictures of the banners side by side. Pressing a picture opens the form of its banner. */
export function BannerStrip({ banners, onEdit }: Props & { banners: StoreBanner[] }) {
  // Without banners nothing is drawn, so the strip's vertical padding takes no room on the page.
  if (banners.length === 0) return null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.strip} contentContainerStyle={styles.slides}>
      <MemoRows rows={banners} Row={Slide} onEdit={onEdit} />
    </ScrollView>
  );
}

function Slide({ row, onEdit }: Props & { row: StoreBanner }) {
  const t = useT();
  const { color, lift } = useUi();
  // When this gives no address, a text stands in for the picture. The band with title and order is
  // drawn in both cases, so the banner can still be recognised and pressed.
  const uri = resolveMediaUrl(row.image_url);
  const title = row.title || t('banners.untitled');
  return (
    <Tap
      accessibilityLabel={title}
      onPress={() => onEdit(row)}
      style={[styles.slide, lift, { backgroundColor: color.primarySoft }]}
    >
      <View style={styles.inside}>
        {uri ? (
          <Image source={{ uri }} resizeMethod="resize" style={StyleSheet.absoluteFill} />
        ) : (
          <Txt v="small" style={styles.noImage}>
            {t('banners.noImage')}
          </Txt>
        )}
        <View style={styles.band}>
          <Txt v="smallBold" color="#FFFFFF" numberOfLines={1}>
            {title}
          </Txt>
          <Txt color="rgba(255,255,255,0.85)" style={styles.order}>{`${t('banners.order')} ${num(row.order)}`}</Txt>
        </View>
      </View>
    </Tap>
  );
}

/**
 * The negative margin widens the strip by `REACH` on both sides and the equal padding moves the
 * slides back in, so the two must change together. `inside` repeats the radius 22 of `slide` and
 * does the clipping, which rounds the picture's corners without clipping `slide`, the element that
 * carries `lift`.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, marginHorizontal: -REACH },
  slides: { gap: 10, paddingHorizontal: REACH, paddingVertical: 4 },
  slide: { width: 240, height: 120, borderRadius: 22 },
  inside: { flex: 1, justifyContent: 'flex-end', borderRadius: 22, overflow: 'hidden' },
  noImage: { textAlign: 'center', marginBottom: 26 },
  band: { paddingHorizontal: 14, paddingVertical: 8, backgroundColor: 'rgba(0,0,0,0.6)' },
  order: { fontSize: 11, lineHeight: 15 },
});

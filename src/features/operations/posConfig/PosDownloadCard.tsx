/*
 * Reads the release manifest of the till app and turns it into a card with a download button and a
 * button that passes the link on. Both buttons use the same `url` from the manifest, so without it
 * there is no card.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button, IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { openLink } from '@/platform/apps/openLink';
import { copyText } from '@/platform/files/share';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/operations/posConfig';
import { useAppRelease } from './appRelease';

/** Offers the separate app of the till for download. Renders nothing if there is no release. */
export function PosDownloadCard() {
  const t = useT();
  const { color, radius } = useUi();
  const { data, isError } = useAppRelease('pos');
  // Covers loading, a failed request, a manifest answered as null and an empty `url` alike. The
  // card is optional on its page, so it shows neither a spinner nor an error.
  if (isError || !data?.url) return null;
  const { url, version, sizeMb } = data;
  // Missing parts of the subtitle are left out: version 2.1 with size 0 gives `v2.1 · Android 8+`,
  // while size 12 adds `12 MB` in the middle.
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={[styles.mark, { backgroundColor: color.primary, borderRadius: radius.inner }]}>
          <Icon name="monitor" size={22} color={color.onPrimary} />
        </View>
        <View style={styles.grow}>
          <SectionHead
            title={t('posConfig.app.title')}
            subtitle={joinWithDots(version && `v${version}`, sizeMb && `${sizeMb} MB`, 'Android 8+')}
          />
        </View>
      </View>
      <Txt v="small">{t('posConfig.app.hint')}</Txt>
      <View style={styles.row}>
        <Button icon="download" label="Download APK" onPress={() => openLink(url)} style={styles.grow} />
        <IconButton
          icon="share-2"
          variant="soft"
          size={48}
          label={t('posConfig.app.share')}
          onPress={() => copyText(`${t('posConfig.app.shareMessage')} ${url}`)}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  mark: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  grow: { flex: 1 },
});

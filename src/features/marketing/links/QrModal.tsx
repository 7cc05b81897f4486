import { StyleSheet, View } from 'react-native';
import { QrCode } from '@/kit/QrCode';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { Inset } from '@/ui/tiles/Inset';
import { SmallButton } from '../CardContent';
import { useShareText } from '../useShareText';

export type QrTarget = { url: string; title?: string; hint?: string };

const QUIET_ZONE = 16;

/** Shows a link as a QR code. If the link is too long for a QR code, only its text is shown. */
export function QrModal({ open, url, title, hint, onClose }: QrTarget & { open: boolean; onClose: () => void }) {
  const share = useShareText('Link shared', 'Unable to share link');
  return (
    <CrudModal
      open={open}
      title={title || 'QR Code'}
      description="Print or share this QR code so customers can scan straight to your link."
      cancelLabel="Done"
      onClose={onClose}
    >
      <View style={styles.body}>
        <QrCode
          value={url}
          size={220 + 2 * QUIET_ZONE}
          quietZone={QUIET_ZONE}
          color="#0f172a"
          accessibilityLabel="QR code"
          style={styles.code}
        />
        <Inset style={styles.address}>
          <Txt v="small" selectable numberOfLines={8} style={styles.centred}>
            {url}
          </Txt>
        </Inset>
        {!!hint && <Txt v="small">{hint}</Txt>}
        <SmallButton size="md" icon="share-2" label="Copy / Share Link" onPress={() => share(url)} />
      </View>
    </CrudModal>
  );
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 12 },
  code: { borderRadius: 12, overflow: 'hidden' },
  address: { alignSelf: 'stretch' },
  centred: { textAlign: 'center' },
});

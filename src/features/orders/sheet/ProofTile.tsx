import { useState } from 'react';
import { Image, Modal, Pressable, StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { resolveMediaUrl } from '@/core/shop/media';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { openLink } from '@/platform/apps/openLink';
import { BentoTile } from '@/ui/bento/BentoTile';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/orders/sales';
import { formatSaleDate } from '../format';
import type { PaymentProof } from '../records';

/** The picture with which the customer proves a transfer, if there is one. */
export function ProofTile({ proofPayment, isWaiting }: { proofPayment?: PaymentProof | null; isWaiting: boolean }) {
  const t = useT();
  const toast = useToast();
  const { color, radius } = useUi();
  const [isLarge, setLarge] = useState(false);
  const proofUrl = resolveMediaUrl(proofPayment?.proof_url);
  if (!proofPayment || !proofUrl) return null;

  const openOutside = async () => (await openLink(proofUrl)) || toast.error(t('sales.linkFailed'));
  return (
    <BentoTile tone={isWaiting ? 'warning' : 'surface'} label={t('sales.proof.title')}>
      <View style={styles.row}>
        <Tap accessibilityLabel={t('sales.proof.open')} onPress={() => setLarge(true)}>
          <Image
            source={{ uri: proofUrl }}
            resizeMethod="resize"
            style={[styles.thumb, { borderRadius: radius.inner, backgroundColor: color.track }]}
          />
        </Tap>
        <View style={styles.texts}>
          {isWaiting && (
            <Txt v="smallBold" color={color.warning}>
              {t('sales.proof.check')}
            </Txt>
          )}
          {!!proofPayment.proof_uploaded_at && (
            <Txt v="small">{t('sales.proof.uploadedAt', { time: formatSaleDate(proofPayment.proof_uploaded_at) })}</Txt>
          )}
          {!!proofPayment.proof_note && <Txt v="small">{proofPayment.proof_note}</Txt>}
          <Tap accessibilityRole="link" hitSlop={10} onPress={openOutside}>
            <Txt v="smallBold" color={color.accent}>
              {t('sales.proof.open')}
            </Txt>
          </Tap>
        </View>
      </View>
      {isLarge && <ProofViewer uri={proofUrl} onClose={() => setLarge(false)} />}
    </BentoTile>
  );
}

function ProofViewer({ uri, onClose }: { uri: string; onClose: () => void }) {
  const t = useT();
  return (
    <Modal transparent statusBarTranslucent animationType="fade" aria-label={t('sales.proof.title')} onRequestClose={onClose}>
      <Pressable accessibilityRole="button" accessibilityLabel={t('sales.proof.close')} onPress={onClose} style={styles.backdrop}>
        <Image source={{ uri }} resizeMode="contain" style={styles.picture} />
        <Txt v="smallBold" color="#FFFFFF">
          {t('sales.proof.close')}
        </Txt>
      </Pressable>
    </Modal>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  thumb: { width: 80, height: 80 },
  texts: { flex: 1, minWidth: 0, gap: 4, alignItems: 'flex-start' },
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, backgroundColor: 'rgba(0,0,0,0.92)' },
  picture: { width: '100%', height: '85%' },
});

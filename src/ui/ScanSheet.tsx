import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { late } from '@/kit/late';
import { Sheet } from '@/ui/sheet/Sheet';
import '@/texts/common';

/** Loads on first use, because the camera library is large. */
const ScanView = late(async () => (await import('./ScanView')).ScanView);

type Props = { open: boolean; title: string; onCode: (code: string) => void; onClose: () => void };

/** Reads one barcode with the camera, then closes. */
export function ScanSheet({ open, title, onCode, onClose }: Props) {
  const t = useT();
  /** False after the first code, because the camera reports codes until the sheet has closed. */
  const acceptsCode = useRef(false);
  useEffect(() => {
    acceptsCode.current = open;
  }, [open]);

  function handleCode(code: string) {
    if (!acceptsCode.current || !code.trim()) return;
    acceptsCode.current = false;
    onClose();
    onCode(code.trim());
  }

  return (
    <Sheet visible={open} onClose={onClose} title={title} closeLabel={t('common.close')}>
      <View style={styles.view}>
        <ScanView onCode={handleCode} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ view: { height: 280, justifyContent: 'center', borderRadius: 20, overflow: 'hidden' } });

import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Field, Input } from '@/kit/Input';
import { Divider } from '@/kit/Rows';
import type { PrinterSettings } from '@/pos/printing/printerSettings';
import { Block, SwitchRow } from '../blocks';
import { changePrinter, showSaveResult, useTillSettings } from '../tillSettingsStore';

type Footer = Pick<PrinterSettings, 'receiptFooterEnabled' | 'receiptFooterTitle' | 'receiptFooterMessage'>;

export function useReceiptFooter() {
  const stored: Footer = useTillSettings(({ printer }) => printer);
  const [draft, setDraft] = useState<Partial<Footer>>({});
  async function saveReceiptFooterConfig() {
    const saved = await changePrinter(draft);
    // If the user has typed more during the write, or the footer could not be stored, keep the typed text.
    if (saved) setDraft((typed) => (typed === draft ? {} : typed));
    showSaveResult(saved, 'Receipt Footer', 'Additional receipt content saved.');
  }
  return {
    stored,
    shown: { ...stored, ...draft },
    edit: (patch: Partial<Footer>) => setDraft((typed) => ({ ...typed, ...patch })),
    saveReceiptFooterConfig,
  };
}

export function ReceiptSection({ footer: { shown, edit } }: { footer: ReturnType<typeof useReceiptFooter> }) {
  const isEmpty = !shown.receiptFooterTitle && !shown.receiptFooterMessage;
  /** The first text that is typed also switches the footer on. */
  const editText = (patch: Partial<Footer>) => edit({ ...patch, ...(isEmpty && { receiptFooterEnabled: true }) });
  return (
    <Block>
      <SwitchRow
        title="Receipt Extra Info"
        subtitle="Add optional footer content to the printed receipt, such as Wi-Fi password, Instagram, or promo info."
        value={shown.receiptFooterEnabled}
        onValueChange={(receiptFooterEnabled) => edit({ receiptFooterEnabled })}
      />
      <Divider style={styles.line} />
      <Field label="Footer Title">
        <Input
          value={shown.receiptFooterTitle}
          onChangeText={(receiptFooterTitle) => editText({ receiptFooterTitle })}
          placeholder="WiFi / Follow Us / Info Tambahan"
        />
      </Field>
      <Field label="Footer Message" style={styles.last}>
        <Input
          multiline
          numberOfLines={4}
          value={shown.receiptFooterMessage}
          onChangeText={(receiptFooterMessage) => editText({ receiptFooterMessage })}
          placeholder={'Wifi: Guest\nPass: 12345678'}
        />
      </Field>
    </Block>
  );
}

const styles = StyleSheet.create({ line: { marginVertical: 14 }, last: { marginBottom: 0 } });

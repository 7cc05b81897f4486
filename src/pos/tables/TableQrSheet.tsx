import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useKept } from '@/kit/hooks/useKept';
import { useUi } from '@/kit/KitProvider';
import { QrCode } from '@/kit/QrCode';
import { Txt } from '@/kit/Txt';
import { storefrontUrl } from '@/lib/links/storefrontUrl';
import { openLink } from '@/platform/apps/openLink';
import { printHtml } from '@/platform/printing/print';
import type { FnbTable } from '@/pos/bills/billModel';
import { tableLabel } from '@/pos/bills/floor';
import { useGlobalStore } from '@/pos/data/globalState';
import { Sheet } from '@/pos/kit/Sheet';
import { useTranslate } from '@/pos/language/useTranslate';
import { tableQrPage } from './tableQrPage';

export const qrIcon = (color: string, size: number) => (
  <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
    <Path
      d="M3 3h7v7H3zM14 3h7v7h-7zM3 14h7v7H3zM14 14h3v3h-3zM21 14v.1M14 21h.1M21 18v3h-3"
      fill="none"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/** Shows and prints the QR code with which guests order at this table. */
export function TableQrSheet({ table: openedTable, onClose }: { table?: FnbTable; onClose: () => void }) {
  const { radius, liftSm } = useUi();
  const t = useTranslate();
  const { shop_username, shop_name } = useGlobalStore(({ state }) => state);
  const table = useKept(openedTable);
  const label = tableLabel(table);
  const address = (table?.id && storefrontUrl(shop_username, { tbl: String(table.id) })) || '';
  const openQrUrl = () => openLink(address);
  // Ignore errors, because the user sees whether the print dialog opens.
  const printQr = () => printHtml(tableQrPage({ table: label, shop: shop_name || shop_username, address })).catch(() => {});

  const footer = (
    <View style={styles.buttons}>
      <Button
        variant="surface"
        icon="external-link"
        label="Open Link"
        disabled={!address}
        onPress={openQrUrl}
        style={styles.grow}
      />
      <Button icon="printer" label="Print" disabled={!address} onPress={printQr} style={styles.grow} />
    </View>
  );
  return (
    <Sheet visible={!!openedTable} onClose={onClose} maxWidth={420} title={`QR - ${t('Table')} ${label}`} footer={footer}>
      <View style={styles.body}>
        {address ? (
          <View style={[styles.paper, { borderRadius: radius.card }, liftSm]}>
            <QrCode value={address} size={220} quietZone={14} accessibilityLabel="Table QR code" />
          </View>
        ) : (
          <Card style={styles.missing}>
            <Txt v="small" style={styles.centred}>
              Shop URL is not available
            </Txt>
          </Card>
        )}
        <Txt v="tiny" selectable style={styles.centred}>
          {address}
        </Txt>
        <Txt v="small" style={styles.centred}>
          Place this QR on the table so guests can scan straight to ordering.
        </Txt>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 10, paddingTop: 4 },
  paper: { padding: 10, backgroundColor: '#FFFFFF' },
  missing: { width: 224, height: 224, justifyContent: 'center' },
  centred: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 10 },
  grow: { flexGrow: 1, flexShrink: 1 },
});

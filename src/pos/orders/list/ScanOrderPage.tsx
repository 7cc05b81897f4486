import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar, IconWell } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Field, Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { AppHeader, Screen } from '@/kit/Screen';
import { Txt } from '@/kit/Txt';
import { PosAlerts } from '@/pos/data/alerts';
import { BarcodeScannerComponent } from '@/pos/kit/BarcodeScannerComponent';
import { useTablet } from '@/pos/kit/useTablet';
import { useOpenTab } from '@/pos/navigation/useOpenTab';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { DetailCard } from '../DetailCard';
import { parseScannedOrderPayload, type ScannedOrderRef } from './scannedOrder';

/** After a scan, the camera may report another code before it stops. */
const IGNORE_CODES_MS = 400;
const NOT_AN_ORDER = 'QR code format is not recognized for Korvanta orders.';
const TIPS = [
  'Center the QR code inside the frame and keep the device steady.',
  'If the camera misses the code, tap retry and scan again.',
  'You can also type an order ID or sales number manually.',
];

/** Opens the order whose QR code the customer shows, or whose number the user types. */
export function ScanOrderPage() {
  const { color } = useUi();
  const wide = useTablet();
  const navigation = useNavigation();
  const push = usePushPage();
  const openTab = useOpenTab();
  const [stopped, setStopped] = useState(false);
  const [typedNumber, setTypedNumber] = useState('');
  const [message, setMessage] = useState('');
  const busyUntil = useRef(0);

  function openOrder(ref: ScannedOrderRef) {
    setMessage('');
    setStopped(true);
    push('TransactionDetailPage', ref);
  }

  function resolveAndOpenOrder(text: string) {
    if (performance.now() < busyUntil.current) return;
    const ref = parseScannedOrderPayload(text);
    if (ref) {
      busyUntil.current = performance.now() + IGNORE_CODES_MS;
      setTypedNumber(ref.sales_no ?? String(ref.sales_id));
      return openOrder(ref);
    }
    setStopped(true);
    setMessage(NOT_AN_ORDER);
    PosAlerts.info('QR code format is not recognized. Please retry or enter the order ID / sales number manually.', 'Scan Order');
  }

  function handleManualSubmit() {
    const ref = parseScannedOrderPayload(typedNumber);
    if (ref) openOrder(ref);
    else PosAlerts.info('Enter a valid order ID or sales number first.', 'Scan Order');
  }

  function handleRetry() {
    setMessage('');
    setStopped(false);
  }

  function goBack() {
    setStopped(true);
    navigation.goBack();
  }

  return (
    <Screen
      header={
        <AppHeader title="Scan Order QR" subtitle="Fast access to customer transactions" onBack={goBack} style={styles.centred} />
      }
      contentStyle={[styles.centred, styles.stack, wide && styles.columns]}
    >
      <Card style={[styles.stack, wide && styles.main]}>
        <View style={styles.row}>
          <View style={styles.grow}>
            <Txt v="heading" accessibilityRole="header">
              Open orders in one scan
            </Txt>
            <Txt v="small">
              {message
                ? 'Scan another QR or enter the order details manually below.'
                : 'Camera scanning is optimized for the web POS. You can still open an order manually.'}
            </Txt>
          </View>
          <IconWell icon="maximize" tone="primary" />
        </View>
        <Viewfinder stopped={stopped} message={message} onRead={resolveAndOpenOrder} />
        <View style={wide ? styles.row : styles.buttons}>
          <Button icon="refresh-cw" variant="ink" label="Scan another QR" onPress={handleRetry} style={wide && styles.grow} />
          <Button
            icon="list"
            variant="surface"
            label="Open transactions"
            onPress={() => openTab('Transaction')}
            style={wide && styles.grow}
          />
        </View>
      </Card>
      <View style={[styles.stack, wide && styles.grow]}>
        <DetailCard title="Manual lookup">
          <Txt v="small">Enter order ID / sales number if the customer QR cannot be scanned.</Txt>
          <Field error={message} style={styles.field}>
            <Input
              value={typedNumber}
              onChangeText={setTypedNumber}
              onSubmitEditing={handleManualSubmit}
              placeholder="Enter order ID / sales number"
              accessibilityLabel="Enter order ID / sales number"
              autoCapitalize="none"
              autoCorrect={false}
              returnKeyType="go"
              error={message}
            />
          </Field>
          <Button block label="Open order detail" onPress={handleManualSubmit} />
        </DetailCard>
        <DetailCard title="Quick tips">
          {TIPS.map((tip, i) => (
            <View key={tip} style={styles.row}>
              <Avatar text={String(i + 1)} size={30} color={color.primarySoft} textColor={color.accent} />
              <Txt v="small" style={styles.grow}>
                {tip}
              </Txt>
            </View>
          ))}
        </DetailCard>
      </View>
    </Screen>
  );
}

const CORNERS = [
  { top: 16, left: 16, borderTopWidth: 4, borderLeftWidth: 4 },
  { top: 16, right: 16, borderTopWidth: 4, borderRightWidth: 4 },
  { bottom: 16, left: 16, borderBottomWidth: 4, borderLeftWidth: 4 },
  { bottom: 16, right: 16, borderBottomWidth: 4, borderRightWidth: 4 },
];

function Viewfinder({ stopped, message, onRead }: { stopped: boolean; message: string; onRead: (text: string) => void }) {
  const { radius } = useUi();
  return (
    <View style={[styles.finder, { height: useTablet() ? 380 : 320, borderRadius: radius.inner }]}>
      {stopped ? (
        <View style={styles.paused}>
          <Icon name="pause-circle" size={40} color="#FFFFFF" />
          <Txt v="heading" color="#FFFFFF">
            Scanner paused
          </Txt>
          <Txt v="small" color="#CBD5E1" style={styles.hint}>
            {message || 'Tap retry to scan another QR code.'}
          </Txt>
        </View>
      ) : (
        <BarcodeScannerComponent callback={onRead} videoStyle={styles.camera} />
      )}
      {CORNERS.map((corner, i) => (
        <View key={i} style={[styles.corner, corner]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { width: '100%', maxWidth: 1132, alignSelf: 'center' },
  stack: { gap: 12 },
  columns: { flexDirection: 'row', alignItems: 'flex-start' },
  main: { flex: 1.3 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1, minWidth: 0 },
  buttons: { gap: 8 },
  field: { marginBottom: 0 },
  finder: { overflow: 'hidden', backgroundColor: '#0F172A' },
  camera: { borderRadius: 0 },
  paused: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 40 },
  hint: { textAlign: 'center' },
  corner: { position: 'absolute', width: 28, height: 28, borderColor: '#FFFFFF', pointerEvents: 'none' },
});

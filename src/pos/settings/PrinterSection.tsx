import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Field, Input } from '@/kit/Input';
import { ListRow } from '@/kit/ListRow';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { Sheet } from '@/pos/kit/Sheet';
import { verbatim } from '@/pos/language/current';
import { Block, SwitchRow } from './blocks';
import type { PrinterChoice } from './usePrinterChoice';

type Props = { printer: PrinterChoice };

/** The printer settings in the settings tab. */
export function PrinterSection({ printer }: Props) {
  const ready = printer.on && !!printer.deviceAddress;
  return (
    <>
      <Block>
        <PrinterSwitch printer={printer} subtitle="Enable to print receipt using bluetooth thermal printer." />
      </Block>
      <Block title="Saved printer">
        <SavedPrinter printer={printer} canPrintTest={ready} />
      </Block>
    </>
  );
}

/** The printer settings on `SettingsStackPage`. The test button is enabled even without a saved printer. */
export const PrinterBlock = ({ printer }: Props) => (
  <Block>
    <PrinterSwitch printer={printer} subtitle="Enable to print receipt using bluetooth thermal printer" />
    <Divider style={styles.line} />
    <SavedPrinter printer={printer} canPrintTest />
  </Block>
);

const PrinterSwitch = ({ printer, subtitle }: Props & { subtitle: string }) => (
  <>
    <SwitchRow title="Bluetooth Thermal Printer" subtitle={subtitle} value={printer.on} onValueChange={printer.setOn} />
    {printer.on && (
      <View style={styles.buttons}>
        <Button icon="bluetooth" label="Choose Bluetooth Device" onPress={printer.openDevicePicker} style={styles.grows} />
        <Button variant="soft" icon="repeat" label="Change Device" onPress={printer.openDevicePicker} style={styles.grows} />
        <Button variant="danger" icon="trash-2" label="Forget Device" onPress={printer.forgetDevice} style={styles.grows} />
      </View>
    )}
    <DevicePicker printer={printer} />
  </>
);

const SavedPrinter = ({ printer, canPrintTest }: Props & { canPrintTest: boolean }) => (
  <>
    <Field label="Printer Name">
      <Input editable={false} value={printer.deviceName} placeholder="Set from Connect Bluetooth Device" />
    </Field>
    <Field label="Device Address / MAC">
      <Input editable={false} value={printer.deviceAddress} placeholder="Set from Connect Bluetooth Device" />
    </Field>
    <Button
      variant="soft"
      icon="printer"
      label="Try Print"
      disabled={!canPrintTest}
      loading={printer.testing}
      onPress={printer.tryPrintNative}
    />
    {!canPrintTest && (
      <Txt v="tiny" style={styles.hint}>
        Enable bluetooth printer and save a device before trying a test print.
      </Txt>
    )}
  </>
);

const DevicePicker = ({ printer }: Props) => (
  <Sheet visible={printer.picking} onClose={printer.closePicker} title="Select Bluetooth Printer">
    <View style={styles.devices}>
      <Button
        block
        variant="soft"
        icon="refresh-cw"
        label="Scan Again"
        loading={printer.scanning}
        onPress={printer.openDevicePicker}
      />
      {printer.devices.map((device) => (
        <ListRow
          key={device.address}
          icon="printer"
          title={verbatim(device.name)}
          subtitle={device.address}
          right={device.address === printer.deviceAddress && <StatusPill tone="success" label="Selected" />}
          onPress={() => printer.saveSelectedDevice(device)}
        />
      ))}
      {!printer.devices.length && (
        <Txt v="muted" style={styles.none}>
          {printer.scanning ? 'Scanning devices...' : 'No devices yet. Tap Scan Again.'}
        </Txt>
      )}
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  line: { marginVertical: 14 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 14 },
  grows: { flexGrow: 1 },
  hint: { marginTop: 8, textAlign: 'center' },
  devices: { gap: 8 },
  none: { textAlign: 'center', paddingVertical: 24 },
});

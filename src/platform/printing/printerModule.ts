import { requireOptionalNativeModule } from 'expo';
// biome-ignore lint/correctness/useReactNativePlatformComponents: phones run Android, and browsers use printerModule.web.ts
import { PermissionsAndroid, Platform } from 'react-native';

/** The native module in modules/korvanta-printer. Bytes are passed as Base64. */
export type PrinterModule = {
  isEnabled(): Promise<boolean>;
  requestEnable(): Promise<void>;
  getBondedDevices(): Promise<{ name: string | null; address: string }[] | null>;
  connect(address: string): Promise<void>;
  disconnect(): Promise<void>;
  write(bytes: string): Promise<void>;
  printImage(file: string, width: number, height: number): Promise<void>;
};

/** The native module, or null if the build does not contain it. */
export const KorvantaPrinter = requireOptionalNativeModule<PrinterModule>('KorvantaPrinter');

const FIRST_LEVEL_THAT_ASKS = 31;

export async function ensurePermissions() {
  if (Number(Platform.Version) < FIRST_LEVEL_THAT_ASKS) return;
  const { BLUETOOTH_CONNECT, BLUETOOTH_SCAN } = PermissionsAndroid.PERMISSIONS;
  const results = await PermissionsAndroid.requestMultiple([BLUETOOTH_CONNECT, BLUETOOTH_SCAN]);
  if (results[BLUETOOTH_CONNECT] !== PermissionsAndroid.RESULTS.GRANTED)
    throw new Error('Allow "Nearby devices" permission to use the Bluetooth printer.');
}

import { type BarcodeType, CameraView, useCameraPermissions } from 'expo-camera';
import { useEffect } from 'react';
import { AppState, Linking, StyleSheet } from 'react-native';

/** The camera library is large. Import this file only from files that load late. */

/** "refused": the system does not ask the user again. "absent": the device cannot read codes, so the user must type them. */
export type CameraAccess = { state: 'pending' | 'askable' | 'refused' | 'granted' | 'absent'; allow: () => void };
export type CodeCameraProps = { kind: 'qr' | 'barcode'; onCode: (text: string) => void };

const BARCODE_TYPES: Record<CodeCameraProps['kind'], BarcodeType[]> = {
  qr: ['qr'],
  barcode: ['code128', 'code39', 'ean13', 'ean8', 'upc_a', 'upc_e', 'itf14'],
};

/** Asks for access to the camera on the first render. */
export function useCameraAccess(): CameraAccess {
  const [permission, askPermission, recheckPermission] = useCameraPermissions({ request: true, get: false });
  useEffect(() => {
    const listener = AppState.addEventListener('change', (state) => state === 'active' && recheckPermission());
    return () => listener.remove();
  }, [recheckPermission]);

  if (permission?.granted || !permission) return { state: permission ? 'granted' : 'pending', allow: askPermission };
  if (permission.canAskAgain) return { state: 'askable', allow: askPermission };
  return { state: 'refused', allow: () => void Linking.openSettings().catch(() => {}) };
}

/** Shows the back camera and fills its parent. While a code is visible, `onCode` is called again and again. */
export const CodeCamera = ({ kind, onCode }: CodeCameraProps) => (
  <CameraView
    facing="back"
    barcodeScannerSettings={{ barcodeTypes: BARCODE_TYPES[kind] }}
    onBarcodeScanned={({ data }) => onCode(String(data ?? ''))}
    style={StyleSheet.absoluteFill}
  />
);

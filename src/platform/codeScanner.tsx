import { type BarcodeType, CameraView, useCameraPermissions } from 'expo-camera';
import { useEffect } from 'react';
import { AppState, Linking, StyleSheet } from 'react-native';

/** The camera weighs: import this from pages that are loaded when they open, never from the start. */

/** "refused": the system will not ask again. "absent": nothing here reads codes, so the caller lets one be typed. */
export type CameraAccess = { state: 'pending' | 'askable' | 'refused' | 'granted' | 'absent'; allow: () => void };
export type CodeCameraProps = { kind: 'qr' | 'barcode'; onCode: (text: string) => void };

const TYPES: Record<CodeCameraProps['kind'], BarcodeType[]> = {
  qr: ['qr'],
  barcode: ['code128', 'code39', 'ean13', 'ean8', 'upc_a', 'upc_e', 'itf14'],
};

/** Asks for the camera as soon as it is used. `allow` asks again, or opens the system's settings where only they can help. */
export function useCameraAccess(): CameraAccess {
  const [permission, ask, lookAgain] = useCameraPermissions({ request: true, get: false });
  useEffect(() => {
    const comingBack = AppState.addEventListener('change', (state) => state === 'active' && lookAgain());
    return () => comingBack.remove();
  }, [lookAgain]);

  if (permission?.granted || !permission) return { state: permission ? 'granted' : 'pending', allow: ask };
  if (permission.canAskAgain) return { state: 'askable', allow: ask };
  return { state: 'refused', allow: () => void Linking.openSettings().catch(() => {}) };
}

/** The back camera, filling its parent. A code in view is told again with every picture. */
export const CodeCamera = ({ kind, onCode }: CodeCameraProps) => (
  <CameraView
    facing="back"
    barcodeScannerSettings={{ barcodeTypes: TYPES[kind] }}
    onBarcodeScanned={({ data }) => onCode(String(data ?? ''))}
    style={StyleSheet.absoluteFill}
  />
);

import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { CameraAccess, CodeCameraProps } from './codeScanner';

type Detector = new (options: { formats: string[] }) => { detect(video: HTMLVideoElement): Promise<{ rawValue: string }[]> };
/** Returns the browser's reader of codes. Only some browsers have one. */
const getBarcodeDetector = () => (globalThis as { BarcodeDetector?: Detector }).BarcodeDetector;

const FORMATS = { qr: ['qr_code'], barcode: ['code_128', 'code_39', 'ean_13', 'ean_8', 'upc_a', 'upc_e', 'itf'] };
const SCAN_INTERVAL_MS = 200;

const openCamera = () => navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
function stopCamera(camera: MediaStream) {
  for (const track of camera.getTracks()) track.stop();
}

export function useCameraAccess(): CameraAccess {
  const [state, setState] = useState<CameraAccess['state']>(
    getBarcodeDetector() && navigator.mediaDevices ? 'pending' : 'absent',
  );
  useEffect(() => {
    if (state !== 'pending') return;
    openCamera()
      .then(stopCamera)
      .then(
        () => setState('granted'),
        // The state is not "refused", because a page cannot open the browser's settings.
        () => setState('absent'),
      );
  }, [state]);
  return { state, allow: () => setState('pending') };
}

export function CodeCamera({ kind, onCode }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const reportCode = useEffectEvent(onCode);
  useEffect(() => {
    const videoElement = video.current!;
    const reader = new (getBarcodeDetector()!)({ formats: FORMATS[kind] });
    let isMounted = true;
    async function scanCodes(camera: MediaStream) {
      videoElement.srcObject = camera;
      while (isMounted) {
        // `detect` fails until the video has its first picture.
        const [code] = await reader.detect(videoElement).catch(() => []);
        if (code && isMounted) reportCode(code.rawValue);
        await new Promise((next) => setTimeout(next, SCAN_INTERVAL_MS));
      }
      stopCamera(camera);
    }
    openCamera().then(scanCodes, () => {});
    return () => {
      isMounted = false;
    };
  }, [kind]);
  return <video ref={video} autoPlay muted playsInline style={FILL} />;
}

const FILL = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

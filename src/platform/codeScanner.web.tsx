import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { CameraAccess, CodeCameraProps } from './codeScanner';

type Detector = new (options: { formats: string[] }) => { detect(video: HTMLVideoElement): Promise<{ rawValue: string }[]> };
/** Returns the browser's reader of codes. Only some browsers have one. */
const detector = () => (globalThis as { BarcodeDetector?: Detector }).BarcodeDetector;

const FORMATS = { qr: ['qr_code'], barcode: ['code_128', 'code_39', 'ean_13', 'ean_8', 'upc_a', 'upc_e', 'itf'] };
const LOOK_EVERY_MS = 200;

const openCamera = () => navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
function close(camera: MediaStream) {
  for (const track of camera.getTracks()) track.stop();
}

/**
 * A page cannot open the browser's settings. If the user refuses the camera, the state is therefore "absent", and codes are
 * typed.
 */
export function useCameraAccess(): CameraAccess {
  const [state, setState] = useState<CameraAccess['state']>(detector() && navigator.mediaDevices ? 'pending' : 'absent');
  useEffect(() => {
    if (state !== 'pending') return;
    openCamera()
      .then(close)
      .then(
        () => setState('granted'),
        () => setState('absent'),
      );
  }, [state]);
  return { state, allow: () => setState('pending') };
}

export function CodeCamera({ kind, onCode }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const tell = useEffectEvent(onCode);
  useEffect(() => {
    const picture = video.current!;
    const reader = new (detector()!)({ formats: FORMATS[kind] });
    let shown = true;
    async function watch(camera: MediaStream) {
      picture.srcObject = camera;
      while (shown) {
        // `detect` fails until the video has its first picture.
        const [code] = await reader.detect(picture).catch(() => []);
        if (code && shown) tell(code.rawValue);
        await new Promise((next) => setTimeout(next, LOOK_EVERY_MS));
      }
      close(camera);
    }
    openCamera().then(watch, () => {});
    return () => {
      shown = false;
    };
  }, [kind]);
  return <video ref={video} autoPlay muted playsInline style={FILL} />;
}

const FILL = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const;

/*
 * Reads codes with the camera, or from a text field where no camera can read them. The state of
 * the camera access chooses between the camera with its frame, the text field and a request for
 * access. Camera and text field both report through `reportCode`, which drops empty texts and
 * quick repeats before the caller hears of them.
 */
import { useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { OnSurfaceContext } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { type CameraAccess, CodeCamera, useCameraAccess } from '@/platform/codeScanner';
import { R } from '@/pos/theme/mapping';

type Props = {
  callback?: (text: string) => void;
  /** The camera stays visible, but codes are ignored. */
  stopScanner?: boolean;
  /** "barcode" reads product codes. Any other value reads QR codes. */
  type?: string;
  /**
   * Applied last, so it can override the size, corners and background of the box.
   */
  containerStyle?: StyleProp<ViewStyle>;
  /** The scanner uses only the `borderRadius` of this style. */
  videoStyle?: StyleProp<ViewStyle>;
  /** The time before a code that stays in view is reported again. */
  scanLockMs?: number;
};

/** The till's camera view. It fills its parent. */
export function BarcodeScannerComponent({ callback, stopScanner, type, containerStyle, videoStyle, scanLockMs = 1200 }: Props) {
  const { color } = useUi();
  const access = useCameraAccess();
  // A ref, because the next read must see the new value at once and nothing on the screen depends
  // on it.
  const lastCode = useRef({ text: '', at: 0 });
  // Also the name of the frame's style, so `styles` needs an entry for each kind: a square for QR
  // codes and a wide box for barcodes.
  const kind = type === 'barcode' ? 'barcode' : 'qr';
  const filming = access.state === 'granted';

  function reportCode(text: string) {
    const now = performance.now();
    // The time runs from the last report, not from the last sighting. A code held in view from 0
    // is therefore reported at 0, 1200 and 2400 instead of once. A different code passes at once,
    // and so does the first code again after it. Typed codes obey the same lock.
    if (stopScanner || !text || (text === lastCode.current.text && now - lastCode.current.at < scanLockMs)) return;
    // Only reported codes get here. A code that was ignored while the scanner was stopped can thus
    // be reported as soon as it runs again.
    lastCode.current = { text, at: now };
    callback?.(text);
  }

  // The box clips its content, so this radius also rounds the camera picture. A radius of 0 is
  // kept, because only a missing one is replaced.
  const borderRadius = StyleSheet.flatten(videoStyle)?.borderRadius ?? R(20);
  return (
    <View style={[styles.box, { borderRadius, backgroundColor: filming ? '#000000' : color.subtle }, containerStyle]}>
      {filming ? (
        <>
          <CodeCamera kind={kind} onCode={reportCode} />
          <View style={[styles.frame, styles[kind]]}>
            {CORNERS.map((corner, place) => (
              <View key={place} style={[styles.corner, corner]} />
            ))}
          </View>
        </>
      ) : access.state === 'absent' ? (
        <TypedCode onCode={reportCode} />
      ) : (
        <AskForCamera {...access} />
      )}
    </View>
  );
}

/**
 * While the state is pending there is no button, as there is nothing to decide yet. Afterwards the
 * same `allow` serves both labels.
 */
function AskForCamera({ state, allow }: CameraAccess) {
  const { color } = useUi();
  return (
    <View style={styles.message}>
      <Icon name="camera-off" size={28} color={color.muted} />
      <Txt v="small" style={styles.centred}>
        {state === 'pending' ? 'Starting camera...' : 'Camera access is needed to scan.'}
      </Txt>
      {state !== 'pending' && <Button size="sm" label={state === 'askable' ? 'Allow Camera' : 'Open Settings'} onPress={allow} />}
    </View>
  );
}

/** A text field for the code. It also accepts scanners that act as a keyboard. */
function TypedCode({ onCode }: { onCode: (text: string) => void }) {
  const [text, setText] = useState('');
  // Empties the field first, so that the next code from a keyboard scanner does not join the last
  // one. The field also keeps its focus after Enter. Enter on a blank field passes on an empty
  // text, which `reportCode` drops.
  function submit() {
    setText('');
    onCode(text.trim());
  }
  return (
    <View style={styles.message}>
      <Txt v="small" style={styles.centred}>
        No camera can read codes here. Type the code instead.
      </Txt>
      <OnSurfaceContext value={false}>
        <Input
          value={text}
          onChangeText={setText}
          onSubmitEditing={submit}
          placeholder="Code"
          accessibilityLabel="Code"
          autoFocus
          autoCapitalize="none"
          autoCorrect={false}
          blurOnSubmit={false}
          boxStyle={styles.typed}
          right={<Button size="sm" label="Use code" onPress={submit} disabled={!text.trim()} />}
        />
      </OnSurfaceContext>
    </View>
  );
}

/**
 * Each corner draws only its two outer borders, so the four together look like a viewfinder.
 */
const CORNERS: ViewStyle[] = [
  { top: 0, left: 0, borderTopWidth: 3, borderLeftWidth: 3, borderTopLeftRadius: 8 },
  { top: 0, right: 0, borderTopWidth: 3, borderRightWidth: 3, borderTopRightRadius: 8 },
  { bottom: 0, left: 0, borderBottomWidth: 3, borderLeftWidth: 3, borderBottomLeftRadius: 8 },
  { bottom: 0, right: 0, borderBottomWidth: 3, borderRightWidth: 3, borderBottomRightRadius: 8 },
];

/**
 * The frame lets touches through to the camera. The minimum height keeps the box visible in a
 * parent without a height of its own.
 */
const styles = StyleSheet.create({
  box: { width: '100%', height: '100%', minHeight: 160, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  frame: { pointerEvents: 'none' },
  qr: { height: '72%', aspectRatio: 1 },
  barcode: { width: '82%', height: '55%' },
  corner: { position: 'absolute', width: 22, height: 22, borderColor: '#FFFFFF' },
  message: { width: '100%', maxWidth: 420, alignItems: 'center', gap: 10, padding: 16 },
  centred: { textAlign: 'center' },
  typed: { alignSelf: 'stretch', paddingRight: 6 },
});

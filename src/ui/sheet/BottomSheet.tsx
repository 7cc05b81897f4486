import { lazy, type ReactNode, Suspense, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type BottomSheetProps = {
  open: boolean;
  /** The user asks to close. The sheet leaves once its owner sets `open` off, and comes back if the owner keeps it. */
  onClose: () => void;
  children?: ReactNode;
  /** The largest height, as a share of the window's. */
  maxHeightRatio?: number;
  backgroundColor?: string;
  /** Keeps a focused field above the keyboard. */
  avoidKeyboard?: boolean;
  /** Keeps the content clear of the system's bar at the bottom. */
  safeAreaBottom?: boolean;
  maxWidth?: number;
  style?: StyleProp<ViewStyle>;
};

/** Gestures weigh more than the rest of the app's start: they are loaded with the first sheet. */
const loadPanel = () => import('./SheetPanel');
const SheetPanel = lazy(loadPanel);

/** Loads the moving parts ahead, in an idle moment, so that the first sheet opens without a wait. */
export const preloadSheets = () => void loadPanel();

/** A panel that slides up from the bottom edge over the dimmed page. */
export function BottomSheet(props: BottomSheetProps) {
  const [mounted, setMounted] = useState(props.open);
  if (props.open && !mounted) setMounted(true);
  if (!mounted) return null;
  return (
    <Suspense fallback={null}>
      <SheetPanel {...props} onClosed={() => setMounted(false)} />
    </Suspense>
  );
}

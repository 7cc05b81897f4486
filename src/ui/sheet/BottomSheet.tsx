import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { late } from '@/kit/late';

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
const SheetPanel = late(async () => (await import('./SheetPanel')).default);

/** Loads the moving parts ahead, in an idle moment, so that the first sheet opens without a wait. */
export const preloadSheets = SheetPanel.preload;

/** A panel that slides up from the bottom edge over the dimmed page. */
export function BottomSheet(props: BottomSheetProps) {
  const [mounted, setMounted] = useState(props.open);
  if (props.open && !mounted) setMounted(true);
  if (!mounted) return null;
  return <SheetPanel {...props} onClosed={() => setMounted(false)} />;
}

import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { late } from '@/kit/late';

export type BottomSheetProps = {
  open: boolean;
  /** Called when the user wants to close the sheet. The sheet stays open until `open` is false. */
  onClose: () => void;
  children?: ReactNode;
  /** The maximum height, as a share of the window's height. */
  maxHeightRatio?: number;
  backgroundColor?: string;
  /** Keeps a focused field above the keyboard. */
  avoidKeyboard?: boolean;
  /** Keeps the content above the system's navigation bar. */
  safeAreaBottom?: boolean;
  maxWidth?: number;
  style?: StyleProp<ViewStyle>;
};

/** Loads with the first sheet, because the code for gestures is large. */
const SheetPanel = late(async () => (await import('./SheetPanel')).default);

/** Loads `SheetPanel` before the first sheet opens. Call this function in an idle moment. */
export const preloadSheets = SheetPanel.preload;

export function BottomSheet(props: BottomSheetProps) {
  const [mounted, setMounted] = useState(props.open);
  if (props.open && !mounted) setMounted(true);
  if (!mounted) return null;
  return <SheetPanel {...props} onClosed={() => setMounted(false)} />;
}

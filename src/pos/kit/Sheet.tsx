import { type ReactNode, type Ref, useState } from 'react';
import type { ScrollView } from 'react-native';
import { late } from '@/kit/late';

export type SheetProps = {
  visible: boolean;
  /** Called when the user closes the sheet. Then set `visible` to false. Without this, the user cannot close it. */
  onClose?: () => void;
  title?: string;
  subtitle?: string;
  /** Shown before the close button. */
  headerRight?: ReactNode;
  /** Stays visible below the body. */
  footer?: ReactNode;
  children?: ReactNode;
  /** Set this to false if the body scrolls by itself or never needs to. */
  scroll?: boolean;
  /** For scrolling the body from outside. */
  scrollRef?: Ref<ScrollView>;
  /** The maximum width of the dialog in a wide window. */
  maxWidth?: number;
};

/** Loaded with the first sheet, because the gesture libraries are larger than the rest of the till's start. */
const SheetPanel = late(async () => (await import('./SheetPanel')).default);

/** Loads the sheet in advance, so that the first one opens without a delay. */
export const preloadSheet = SheetPanel.preload;

/** A bottom sheet on phones, a dialog in wider windows. */
export function Sheet(props: SheetProps) {
  const [mounted, setMounted] = useState(props.visible);
  if (props.visible && !mounted) setMounted(true);
  if (!mounted) return null;
  return <SheetPanel {...props} onClosed={() => setMounted(false)} />;
}

import { type ReactNode, type Ref, useState } from 'react';
import type { ScrollView } from 'react-native';
import { late } from '@/kit/late';

export type SheetProps = {
  visible: boolean;
  /** The user asks to close; the owner then sets `visible` off. Without it, only the owner can close the sheet. */
  onClose?: () => void;
  title?: string;
  subtitle?: string;
  /** Stands before the close button. */
  headerRight?: ReactNode;
  /** Stays in place under the body. */
  footer?: ReactNode;
  children?: ReactNode;
  /** Off for a body that scrolls by itself, or never needs to. */
  scroll?: boolean;
  /** For an owner that scrolls the body to a place. */
  scrollRef?: Ref<ScrollView>;
  /** Of the dialog on wide windows. */
  maxWidth?: number;
};

/** Gestures weigh more than the rest of the till's start: they are loaded with the first sheet. */
const SheetPanel = late(async () => (await import('./SheetPanel')).default);

/** Loads them ahead, in an idle moment, so that the first sheet opens without a wait. */
export const preloadSheet = SheetPanel.preload;

/** Asks for a choice or an entry: a bottom sheet on phones, a dialog on wider windows. */
export function Sheet(props: SheetProps) {
  const [mounted, setMounted] = useState(props.visible);
  if (props.visible && !mounted) setMounted(true);
  if (!mounted) return null;
  return <SheetPanel {...props} onClosed={() => setMounted(false)} />;
}

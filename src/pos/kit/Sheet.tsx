import { type ReactNode, type Ref, useState } from 'react';
import type { ScrollView } from 'react-native';
import { late } from '@/kit/late';

export type SheetProps = {
  visible: boolean;
  /** Called when the user closes the sheet. Must set `visible` to false. Without `onClose`, the user cannot close the sheet. */
  onClose?: () => void;
  title?: string;
  subtitle?: string;
  /** An element to the left of the close button. */
  headerRight?: ReactNode;
  /** Stays visible below the body. */
  footer?: ReactNode;
  children?: ReactNode;
  /** Set this to false if the body contains its own scrolling list, or is always short. */
  scroll?: boolean;
  scrollRef?: Ref<ScrollView>;
  /** The maximum width of the dialog in a wide window. */
  maxWidth?: number;
};

/** This component loads late, because it needs the large gesture libraries. */
const SheetPanel = late(async () => (await import('./SheetPanel')).default);

export const preloadSheet = SheetPanel.preload;

/** A bottom sheet on phones, a dialog in wider windows. */
export function Sheet(props: SheetProps) {
  const [mounted, setMounted] = useState(props.visible);
  if (props.visible && !mounted) setMounted(true);
  if (!mounted) return null;
  return <SheetPanel {...props} onClosed={() => setMounted(false)} />;
}

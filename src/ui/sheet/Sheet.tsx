import type { ReactNode, RefObject } from 'react';
import { type ScrollView, type ScrollViewProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUi } from '@/kit/KitProvider';
import { SheetHeader } from '@/kit/SheetHeader';
import { useKeyboardShown } from '@/platform/input/useKeyboardShown';
import { BottomSheet, type BottomSheetProps } from './BottomSheet';
import { BottomSheetScrollView } from './BottomSheetScrollView';

type Props = Pick<BottomSheetProps, 'onClose' | 'maxHeightRatio' | 'maxWidth' | 'avoidKeyboard'> & {
  visible: boolean;
  title?: string;
  subtitle?: string;
  /** Shown before the close button. */
  headerRight?: ReactNode;
  closeLabel?: string;
  /** Stays visible below the body while the body scrolls. */
  footer?: ReactNode;
  children?: ReactNode;
  /** Set this to false if the body contains its own scroll view. */
  scroll?: boolean;
  scrollRef?: RefObject<ScrollView | null>;
  onScroll?: ScrollViewProps['onScroll'];
  bodyStyle?: StyleProp<ViewStyle>;
};

/** A sheet with a header, a scrolling body and a footer, in the background colour of the page. */
export function Sheet({
  visible,
  onClose,
  title,
  subtitle,
  headerRight,
  closeLabel,
  footer,
  children,
  scroll = true,
  scrollRef,
  onScroll,
  bodyStyle,
  maxHeightRatio = 0.92,
  ...rest
}: Props) {
  const { color } = useUi();
  return (
    <BottomSheet
      open={visible}
      onClose={onClose}
      maxHeightRatio={maxHeightRatio}
      backgroundColor={color.page}
      safeAreaBottom={false}
      {...rest}
    >
      <SheetHeader title={title} subtitle={subtitle} headerRight={headerRight} closeLabel={closeLabel} onClose={onClose} />
      {scroll ? (
        <BottomSheetScrollView scrollRef={scrollRef} onScroll={onScroll} contentContainerStyle={[styles.body, bodyStyle]}>
          {children}
        </BottomSheetScrollView>
      ) : (
        <View style={[styles.shrinks, styles.body, bodyStyle]}>{children}</View>
      )}
      <Footer>{footer}</Footer>
    </BottomSheet>
  );
}

function Footer({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  // Leave no room for the navigation bar while the keyboard covers it.
  const bottom = useKeyboardShown() ? 0 : insets.bottom;
  return children ? (
    <View style={[styles.footer, { paddingBottom: 18 + bottom }]}>{children}</View>
  ) : (
    <View style={{ height: Math.max(bottom, 8) }} />
  );
}

const styles = StyleSheet.create({
  body: { paddingHorizontal: 18, paddingBottom: 12 },
  shrinks: { flexShrink: 1 },
  footer: { paddingHorizontal: 18, paddingTop: 6 },
});

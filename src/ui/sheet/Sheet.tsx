import type { ReactNode, RefObject } from 'react';
import { type ScrollView, type ScrollViewProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUi } from '@/kit/KitProvider';
import { SheetHeader } from '@/kit/SheetHeader';
import { BottomSheet, type BottomSheetProps } from './BottomSheet';
import { BottomSheetScrollView } from './BottomSheetScrollView';

type Props = Pick<BottomSheetProps, 'onClose' | 'maxHeightRatio' | 'maxWidth' | 'avoidKeyboard'> & {
  visible: boolean;
  title?: string;
  subtitle?: string;
  /** Stands before the close button. */
  headerRight?: ReactNode;
  closeLabel?: string;
  /** Stays in place under the body. */
  footer?: ReactNode;
  children?: ReactNode;
  /** Off for a body that scrolls by itself. */
  scroll?: boolean;
  scrollRef?: RefObject<ScrollView | null>;
  onScroll?: ScrollViewProps['onScroll'];
  bodyStyle?: StyleProp<ViewStyle>;
};

/** A sheet with a header, a scrolling body and a footer, on the page's colour. */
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
  const { bottom } = useSafeAreaInsets();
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
      {footer ? (
        <View style={[styles.footer, { paddingBottom: 18 + bottom }]}>{footer}</View>
      ) : (
        <View style={{ height: Math.max(bottom, 8) }} />
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  body: { paddingHorizontal: 18, paddingBottom: 12 },
  shrinks: { flexShrink: 1 },
  footer: { paddingHorizontal: 18, paddingTop: 6 },
});

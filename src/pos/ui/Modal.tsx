/*
 * Builds dialogs from a window and the parts placed inside it. The window stacks a full-size close
 * area, then the content, then its own busy layer, so the later ones lie on top. It hands
 * `onClose` down through a context, from which the close button in the header takes it. Each
 * styled part merges its fixed style, then the theme's look, then the caller's props, and the
 * later one wins.
 */
import { Children, createContext, type ReactNode, use } from 'react';
import { Modal as PlatformModal, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { Icon } from '@/kit/icons/Glyph';
import { KeyboardRoom } from '@/platform/input/KeyboardRoom';
import { F } from '@/pos/theme/mapping';
import { BusyLayer } from '@/pos/ui/Loader';
import type { BoxProps } from './Box';
import { PressableBox, type PressableBoxProps } from './Button';
import { Text } from './native';
import { useOverrides, useStyleProps } from './useStyleProps';

/**
 * The default is undefined, so a close button outside a `Modal` does nothing unless it gets its
 * own `onPress`.
 */
const CloseContext = createContext<(() => void) | undefined>(undefined);

type ModalProps = {
  /**
   * The caller owns this state. The modal does not close itself, so `onClose` has to lead to
   * `isOpen` being false.
   */
  isOpen: boolean;
  label?: string;
  /** Called when the user closes the modal with the back button, the close button or a tap beside the panel. */
  onClose?: () => void;
  children?: ReactNode;
};

/** A window above the till. Put a `ModalContent` inside. The content is mounted only while the modal is open. */
export function Modal({ isOpen, label, onClose, children }: ModalProps) {
  // Closing unmounts the children, so state kept inside them is lost and the next opening starts
  // afresh.
  if (!isOpen) return null;
  return (
    <PlatformModal
      aria-label={label}
      transparent
      visible
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <SafeAreaProvider initialMetrics={initialWindowMetrics} style={styles.dimmed}>
        <Pressable accessibilityRole="button" accessibilityLabel="Close" onPress={onClose} style={StyleSheet.absoluteFill} />
        <KeyboardRoom style={styles.window}>
          <SafeAreaView style={[styles.window, styles.centred]}>
            <CloseContext value={onClose}>{children}</CloseContext>
          </SafeAreaView>
        </KeyboardRoom>
        <BusyLayer />
      </SafeAreaProvider>
    </PlatformModal>
  );
}

/**
 * Without overrides the result is an empty style, and the part keeps its fixed look.
 */
function usePartStyle(part: 'dialog' | 'dialogHeader' | 'dialogFooter') {
  // Leave out the text style, because texts already have the theme's colour.
  const { text: _, ...look } = useOverrides()?.components[part] ?? {};
  return look;
}

export function ModalContent(props: BoxProps) {
  const { style, rest } = useStyleProps(props, [styles.content, usePartStyle('dialog')]);
  return <View accessibilityViewIsModal {...rest} style={style} />;
}

/** The header of a modal. A text inside becomes the title. */
export function ModalHeader({ children, ...props }: BoxProps) {
  const { style, rest } = useStyleProps(props, [styles.header, usePartStyle('dialogHeader')]);
  // `toArray` drops null and booleans, and elements are objects. So "Table " followed by 5 becomes
  // one title, while a header with an icon element renders its children as they are. A header
  // without children counts as a title too.
  const isTitle = Children.toArray(children).every((child) => typeof child !== 'object');
  return (
    <View {...rest} style={style}>
      {isTitle ? (
        <Text accessibilityRole="header" style={{ fontFamily: 'Lato-Bold', fontSize: F(16) }}>
          {children}
        </Text>
      ) : (
        children
      )}
    </View>
  );
}

export function ModalBody(props: BoxProps) {
  // The style goes on the inner view, so the padding scrolls with the content.
  const { style, rest } = useStyleProps(props, styles.body);
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <View {...rest} style={style} />
    </ScrollView>
  );
}

export function ModalFooter(props: BoxProps) {
  const { style, rest } = useStyleProps(props, [styles.footer, usePartStyle('dialogFooter')]);
  return <View {...rest} style={style} />;
}

/** The close button at the right end of the header. */
export function ModalCloseButton(props: PressableBoxProps) {
  // The caller's props are spread last, so an `onPress` replaces the closing from the context, and
  // a `style` replaces the whole placement at the right edge.
  const { text, borderRadius = 4 } = useOverrides()?.components.dialogClose ?? {};
  return (
    <PressableBox accessibilityLabel="Close" onPress={use(CloseContext)} rounded={borderRadius} style={styles.close} {...props}>
      <Icon name="x" size={20} color={text?.color ?? '#737373'} />
    </PressableBox>
  );
}

const LINE = '#D4D4D4';

/**
 * `box-none` lets a tap beside the panel reach the close area underneath. The header's right
 * padding of 52 keeps a title clear of the close button, which takes 44 + 4 = 48 points. That
 * button is placed absolutely and stretches from top to bottom, so it belongs inside the header.
 */
const styles = StyleSheet.create({
  dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  window: { flex: 1, pointerEvents: 'box-none' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  content: { width: '92%', maxWidth: 560, maxHeight: '92%', overflow: 'hidden', borderRadius: 8, backgroundColor: '#FAFAFA' },
  header: { justifyContent: 'center', minHeight: 52, padding: 16, paddingRight: 52, borderBottomWidth: 1, borderColor: LINE },
  body: { flexGrow: 1, padding: 16 },
  footer: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, padding: 16, borderTopWidth: 1, borderColor: LINE },
  close: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 4,
    width: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

/*
 * Provides a small popup menu and the attachment menu of the prompt built from it. `Menu` owns the
 * open state and hands an `onPress` to the trigger, so the caller decides how the opening button
 * looks. The attachment menu connects its two items to the image picker and the document picker.
 */
import { type ReactNode, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { Shadows } from '@/core/theme/tokens';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { pickedDocuments, usePromptInputAttachments } from '../prompt/attachments';

type Trigger = (opener: { onPress: () => void }) => ReactNode;

/** A menu that opens at the bottom left and stays open after an item is chosen. */
export function Menu({ trigger, children }: { trigger: Trigger; children?: ReactNode }) {
  const { color, radius, border } = useUi();
  const [open, setOpen] = useState(false);
  // Serves both a press outside the panel and `onRequestClose`, which the back button on Android
  // causes.
  const close = () => setOpen(false);
  // The panel comes after the overlay, so it lies on top and a press on it does not reach the
  // overlay.
  return (
    <>
      {trigger({ onPress: () => setOpen(true) })}
      <Modal visible={open} transparent animationType="fade" onRequestClose={close}>
        <Tap
          accessibilityLabel="Close menu"
          onPress={close}
          style={[StyleSheet.absoluteFill, { backgroundColor: color.overlay }]}
        />
        <View style={[styles.panel, border, { backgroundColor: color.surface, borderRadius: radius.card }]}>{children}</View>
      </Modal>
    </>
  );
}

/**
 * Runs only its own `onPress` and does not close the menu around it.
 */
export function MenuItem({ onPress, children }: { onPress: () => void; children?: ReactNode }) {
  const { color, radius } = useUi();
  return (
    <Tap onPress={onPress} style={[styles.item, { borderRadius: radius.inner }]} pressedStyle={{ backgroundColor: color.subtle }}>
      {children}
    </Tap>
  );
}

export const MenuItemLabel = ({ children }: { children?: ReactNode }) => <Txt v="bodyBold">{children}</Txt>;

/**
 * The document item waits for the picker to finish before it passes the result to `add`. The image
 * item leaves both steps to `openImagePicker`.
 */
export function PromptInputActionMenuContent({ trigger }: { trigger: Trigger }) {
  const { add, openImagePicker } = usePromptInputAttachments();
  return (
    <Menu trigger={trigger}>
      <MenuItem onPress={openImagePicker}>
        <MenuItemLabel>Select Image</MenuItemLabel>
      </MenuItem>
      <MenuItem onPress={async () => add(await pickedDocuments())}>
        <MenuItemLabel>Select Document</MenuItemLabel>
      </MenuItem>
    </Menu>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', left: 20, bottom: 20, minWidth: 180, gap: 2, padding: 6, boxShadow: Shadows.floating },
  item: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
});

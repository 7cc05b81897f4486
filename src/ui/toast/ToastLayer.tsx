import { use, useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ToastCard } from './ToastCard';
import { ToastStackContext } from './toastStack';

/** Draws the toasts while its modal is the topmost one, or, without a modal, while none is open. */
export function ToastLayer({ modal }: { modal?: string }) {
  const { bottom } = useSafeAreaInsets();
  const stack = use(ToastStackContext);
  if (!stack || stack.modals.at(-1) !== modal) return null;
  return (
    <View style={[styles.layer, { bottom: 96 + bottom }]}>
      {stack.toasts.map((toast) => (
        <ToastCard key={toast.id} toast={toast} onPress={() => stack.dismiss(toast.id)} onGone={() => stack.remove(toast.id)} />
      ))}
    </View>
  );
}

/** A modal covers the whole app, its toasts too: drawn last inside a modal, this shows them there. */
export function ModalToasts() {
  const modal = useId();
  const enterModal = use(ToastStackContext)?.enterModal;
  useEffect(() => enterModal?.(modal), [enterModal, modal]);
  return <ToastLayer modal={modal} />;
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    paddingHorizontal: 18,
    gap: 8,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
});

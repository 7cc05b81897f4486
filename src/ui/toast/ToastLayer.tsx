import { use, useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ToastCard } from './ToastCard';
import { ToastStackContext } from './toastStack';

/** The height of a toast with two lines. */
const TOAST_HEIGHT = 80;

type Props = {
  modal?: string;
  /** The upper edge of an open sheet. */
  sheetTop?: number;
};

/** Shows the toasts if `modal` is the topmost modal. Without `modal`, shows them if no modal is open. */
export function ToastLayer({ modal, sheetTop = 0 }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const stack = use(ToastStackContext);
  if (!stack || stack.modals.at(-1) !== modal) return null;
  // If there is room, show the toasts above the sheet. On the sheet, they could cover a secret that is shown only once.
  const position = sheetTop >= top + TOAST_HEIGHT ? { top: 0, height: sheetTop - 8 } : { bottom: 96 + bottom };
  return (
    <View testID="toasts" style={[styles.layer, position]}>
      {stack.toasts.map((toast) => (
        <ToastCard key={toast.id} toast={toast} onPress={() => stack.dismiss(toast.id)} onGone={() => stack.remove(toast.id)} />
      ))}
    </View>
  );
}

/** Shows the toasts in a modal, because a modal covers the toasts of the app. Place this component last in the modal. */
export function ModalToasts({ sheetTop }: Pick<Props, 'sheetTop'>) {
  const modal = useId();
  const enterModal = use(ToastStackContext)?.enterModal;
  useEffect(() => enterModal?.(modal), [enterModal, modal]);
  return <ToastLayer modal={modal} sheetTop={sheetTop} />;
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    paddingHorizontal: 18,
    gap: 8,
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
});

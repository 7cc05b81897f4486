import { type ReactNode, useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { isReadable, MarksContext } from '@/kit/marks';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { clamp } from '@/lib/numbers/number';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { HoldContext } from '@/ui/hooks/useHoldForm';
import { useMarks } from '@/ui/hooks/useMarks';
import { useWhileOpen } from '@/ui/hooks/useWhileOpen';
import { ThemedText } from '@/ui/primitives/Themed';
import { Sheet } from '@/ui/sheet/Sheet';

type ModalProps = {
  open: boolean;
  title: string;
  description?: string;
  /** "Save" when left out. */
  confirmLabel?: string;
  /** What is confirmed deletes, cancels or refuses something: the button is as red as the row that led here. */
  danger?: boolean;
  cancelLabel?: string;
  isSaving?: boolean;
  confirmDisabled?: boolean;
  errorMessage?: string | null;
  onClose: () => void;
  /** Give back the promise of what it starts: a second tap waits for it. */
  onConfirm?: () => unknown;
  children?: ReactNode;
};

/** The confirm button's width, in cancel buttons: 15 letters fit half a small phone, and a longer label gets more. */
const shareOf = (label: string) => clamp((label.length - 10) / 5, 1, 2.5);

/** A form in a sheet, with its buttons and its error always in sight. */
export function CrudModal(props: ModalProps) {
  const { open, onClose, onConfirm } = props;
  const copy = useCrudCopy();
  const shown = useWhileOpen(open, props);
  const { confirmLabel = copy('save'), cancelLabel = copy('cancel'), isSaving = false } = shown;
  const { scrollRef, marks } = useMarks();
  const confirming = useRef(false);
  const [unready, setUnready] = useState(0);
  const hold = useCallback((by: 1 | -1) => setUnready((fields) => fields + by), []);

  /** Taps also come before the redraw that disables the button, and while the sheet slides away. */
  async function confirm() {
    if (!open || confirming.current || !isReadable(marks)) return;
    confirming.current = true;
    try {
      await onConfirm?.();
      marks.showFirst();
    } finally {
      confirming.current = false;
    }
  }

  return (
    <Sheet
      visible={open}
      onClose={onClose}
      title={shown.title}
      subtitle={shown.description}
      closeLabel={cancelLabel}
      avoidKeyboard
      scrollRef={scrollRef}
      maxHeightRatio={0.94}
      bodyStyle={[styles.body, isSaving && styles.still]}
      footer={
        <View style={styles.footer}>
          {!!shown.errorMessage && <ErrorBanner message={shown.errorMessage} />}
          <View style={styles.buttons}>
            <Button variant="surface" label={cancelLabel} onPress={onClose} style={styles.button} />
            {shown.onConfirm && (
              <Button
                variant={shown.danger ? 'dangerSolid' : 'primary'}
                label={isSaving ? copy('saving') : confirmLabel}
                disabled={isSaving || shown.confirmDisabled || unready > 0}
                onPress={confirm}
                style={{ flex: shareOf(confirmLabel) }}
              />
            )}
            {/* These buttons rise to the very spot of the one that opened the sheet. */}
            {open && <SlipGuard />}
          </View>
        </View>
      }
    >
      <MarksContext value={marks}>
        <HoldContext value={hold}>{shown.children}</HoldContext>
      </MarksContext>
    </Sheet>
  );
}

export function ErrorBanner({ message }: { message: string }) {
  const { color, radius } = useUi();
  return (
    <View
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      style={[styles.banner, { backgroundColor: color.dangerSoft, borderRadius: radius.inner }]}
    >
      <Icon name="alert-circle" size={18} color={color.danger} />
      <Txt v="smallBold" style={styles.message}>
        {message}
      </Txt>
    </View>
  );
}

type DeleteProps = Pick<ModalProps, 'open' | 'errorMessage' | 'onClose' | 'onConfirm'> & {
  title?: string;
  /** The name of what is deleted. */
  itemLabel?: string;
  isDeleting?: boolean;
};

/** The question before a delete. */
export function CrudDeleteConfirm({ title, itemLabel, isDeleting, ...modal }: DeleteProps) {
  const copy = useCrudCopy();
  return (
    <CrudModal
      {...modal}
      danger
      title={title || copy('deleteTitle')}
      confirmLabel={copy('delete')}
      cancelLabel={copy('keep')}
      isSaving={isDeleting}
    >
      <ThemedText type="small" themeColor="textSecondary">
        {itemLabel ? `“${itemLabel}” ${copy('deleteBody')}` : copy('deleteBodyGeneric')}
      </ThemedText>
    </CrudModal>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12, paddingBottom: 16 },
  /** While it is saved: see `useCrudSubmit`. */
  still: { pointerEvents: 'none' },
  footer: { gap: 10 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
  banner: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 14, paddingVertical: 10 },
  message: { flex: 1 },
});

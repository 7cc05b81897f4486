/*
 * Provides the building blocks for dialogs about bills: the frame, the footer buttons, a quantity
 * stepper and selectable rows. The pieces keep no state of their own, so the caller passes in the
 * current value or choice and receives changes through callbacks. Colours come from theme hooks
 * during render, and small helpers decide which themes need an extra fill, so that quiet buttons
 * and amount boxes follow the same rule. The row for a table gets its bill count and its total
 * from the same list of open bills.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { mix } from '@/lib/look/colour';
import { InteractionHelper } from '@/pos/styles/interaction';
import { OpsButton, OpsSheet, OpsSheetPart, Surface } from '@/pos/styles/ops/components';
import { recipeOf } from '@/pos/styles/ops/recipes';
import { isSeamless } from '@/pos/styles/ops/sheetsAndInputs';
import { surfaceSpec } from '@/pos/styles/ops/surfaces';
import { useOps } from '@/pos/styles/ops/useOps';
import { useThemeLook } from '@/pos/theme/active';
import { C } from '@/pos/theme/mapping';
import type { PosTheme } from '@/pos/theme/PosTheme';
import type { BoxProps } from '@/pos/ui/Box';
import type { ButtonProps } from '@/pos/ui/Button';
import { Modal, ModalCloseButton } from '@/pos/ui/Modal';
import { type FnbTable, getOpenBills } from './billModel';
import { billTotalOf } from './floor';
import { useBillTexts } from './useBillTexts';

type ShellProps = { title: string; onClose: () => void; footer?: ReactNode; maxWidth?: number; children: ReactNode };

/** On wide screens the dialog is centred. On phones and small tablets it fills the screen. */
export const useIsCentred = () => useWindowDimensions().width >= 900;

/**
 * `maxWidth` only has an effect on wide screens, because `styles.fullScreen` replaces it below a
 * width of 900. A missing `footer` leaves out the whole footer part instead of showing an empty
 * one.
 */
export function ModalShell({ title, onClose, footer, maxWidth = 560, children }: ShellProps) {
  const { theme } = useThemeLook();
  // The `as const` keeps '90%' a literal type, since React Native's size types do not accept an
  // arbitrary string.
  const size = useIsCentred() ? { maxWidth, maxHeight: '90%' as const } : styles.fullScreen;
  return (
    <Modal isOpen label={title} onClose={onClose}>
      <OpsSheet rounded="2xl" style={size}>
        <OpsSheetPart>
          <Txt v="heading" accessibilityRole="header">
            {title}
          </Txt>
          <ModalCloseButton />
        </OpsSheetPart>
        <OpsSheetPart part="body" space={3} pt={isSeamless(theme) ? 0 : 4}>
          {children}
        </OpsSheetPart>
        {!!footer && <OpsSheetPart part="footer">{footer}</OpsSheetPart>}
      </OpsSheet>
    </Modal>
  );
}

/**
 * `disabled` and `busyLabel` are separate inputs: the first blocks the confirm button without
 * changing its text, the second also shows it as loading.
 */
type FooterProps = {
  cancelLabel?: string;
  onCancel: () => void;
  label: string;
  /** Replaces `label` and disables the confirm button. Set this text only while the request is running. */
  busyLabel?: string | false;
  disabled?: boolean;
  /** Replaces the shop's colour. */
  tone?: string;
  onConfirm: () => void;
};

/** Whether the buttons and boxes of the theme need a fill to stand out on a dialog. */
const needsFill = (theme: PosTheme) => isSeamless(theme) || recipeOf(theme) === 'glass';

/**
 * Returns props to spread on a button. `fill` comes last, so on themes that need it, its `style`
 * replaces a `style` from `buttonProps`.
 */
function useQuietButton() {
  const { theme, primary } = useOps();
  // On other themes this is `false`, and spreading `false` adds no props.
  const fill = needsFill(theme) && { style: { backgroundColor: theme.colors.subtle } };
  return { ...InteractionHelper.buttonProps(primary, 'subtle'), ...fill };
}

/** A box for the amounts that result from a split. */
export function AmountBox(props: BoxProps) {
  // The caller's props are spread last in the box, so they can replace the colour, the corners or
  // the padding set here.
  const { theme } = useOps();
  const { color } = useUi();
  return <Surface level="inner" keep={needsFill(theme) ? ['bg'] : []} bg={color.primarySoft} rounded="xl" p={3} {...props} />;
}

/**
 * Returns a fragment, so the parent decides the direction of the layout, and `flex={1}` on both
 * buttons shares the space equally. Neither `disabled` nor `busyLabel` reaches the cancel button,
 * so `onCancel` can still be called while a request runs. An empty or `false` `busyLabel` keeps
 * `label` and shows no loading state.
 */
export function FooterButtons({ cancelLabel = 'Cancel', onCancel, label, busyLabel, disabled, tone, onConfirm }: FooterProps) {
  const { primary } = useOps();
  return (
    <>
      <OpsButton {...useQuietButton()} flex={1} onPress={onCancel}>
        {cancelLabel}
      </OpsButton>
      <OpsButton
        kind="pay"
        {...InteractionHelper.buttonProps(tone ?? primary, 'pay')}
        flex={1}
        fill={tone}
        isDisabled={disabled}
        isLoading={!!busyLabel}
        onPress={onConfirm}
      >
        {busyLabel || label}
      </OpsButton>
    </>
  );
}

type StepperProps = { itemName: string; value: number; min?: number; max: number; onStep: (step: 1 | -1) => void };

/**
 * Reports only the direction of a press. The caller has to work out the new `value` and pass it
 * back in, for example with `stepSplitQty`, which accepts such a step.
 */
export function Stepper({ itemName, value, min = 0, max, onStep }: StepperProps) {
  const buttonStyle = useQuietButton();
  const { t } = useBillTexts();
  // `STEP_BUTTON` is spread after `buttonStyle`, so its size and shape win. The item name is part
  // of the accessibility label because a screen reader could not tell the steppers of several
  // items apart otherwise.
  const stepButton = (icon: string, label: string, step: 1 | -1, isDisabled: boolean) => (
    <OpsButton
      kind="icon"
      {...buttonStyle}
      {...STEP_BUTTON}
      accessibilityLabel={`${t(label)}: ${itemName}`}
      isDisabled={isDisabled}
      onPress={() => onStep(step)}
    >
      <Icon name={icon} size={18} color={C('#172033', 'fg')} />
    </OpsButton>
  );
  // The limits are compared with `<=` and `>=`, so a value that is already outside the range
  // cannot move further out. With `min` 0 and `max` 3, a value of 3 only allows a decrease; if
  // `min` equals `max`, both buttons are disabled.
  return (
    <View style={styles.stepper}>
      {stepButton('minus', 'Decrease', -1, value <= min)}
      <Txt v="heading" style={styles.value}>
        {value}
      </Txt>
      {stepButton('plus', 'Increase', 1, value >= max)}
    </View>
  );
}

type TileProps = ButtonProps & { marked?: boolean };

/** A row that the user can choose, in the style of the theme. The border of the `marked` row has the shop's colour. */
export function Tile({ marked, ...row }: TileProps) {
  const { theme, primary } = useOps();
  const [white, borderColor] = [C('#FFFFFF'), C('#E4E7EC', 'bd')];
  // These defaults are spread before `row`, so a caller can override them, whereas a `style` in
  // `row` is replaced by `styles.tile`.
  const tileStyle = marked
    ? { borderWidth: 2, borderColor: primary, bg: mix(white, primary, 0.08) }
    : { borderWidth: 1, borderColor, bg: white };
  // An unmarked row brings its own thin border only if the theme's tile has none. A marked row
  // lists its border and fill in `keep` on every theme, so that the choice stays visible.
  const hasBorder = !!surfaceSpec(theme, 'tile')?.bw;
  return (
    <Surface
      level="tile"
      keep={marked ? ['borderWidth', 'borderColor', 'bg'] : hasBorder ? [] : ['borderWidth', 'borderColor']}
      rounded="xl"
      flexDirection="row"
      alignItems="center"
      p={3}
      {...tileStyle}
      {...row}
      style={styles.tile}
    />
  );
}

/**
 * Acts as a radio button for screen readers, so `picked` is passed both as the checked state and
 * as the visible mark.
 */
export function TableOption({ table, picked, onPick }: { table: FnbTable; picked: boolean; onPick: () => void }) {
  const { color } = useUi();
  const { say, money, nameOf, placeOf } = useBillTexts();
  // A table without open bills shows no amount. The comparison with 0 below matters, because React
  // Native cannot render a bare 0 outside a text element.
  const count = getOpenBills(table).length;
  return (
    <Tile
      marked={picked}
      onPress={onPick}
      accessibilityRole="radio"
      accessibilityLabel={nameOf(table)}
      accessibilityState={{ checked: picked }}
    >
      <View style={styles.grow}>
        <Txt v="bodyBold">{nameOf(table)}</Txt>
        <Txt v="small">{placeOf(table)}</Txt>
      </View>
      {count > 0 && (
        <View style={styles.bills}>
          <Txt v="bodyBold">{money(billTotalOf(table))}</Txt>
          <Txt v="small">{say('Open bills: {count}', { count })}</Txt>
        </View>
      )}
      {picked && <Icon name="check-circle" size={20} color={color.accent} />}
    </Tile>
  );
}

const STEP_BUTTON = { w: '40px', h: '40px', px: 0, rounded: 'full' } as const;
/**
 * The minimum width of `value` steadies the plus button while the number changes, and `minWidth:
 * 0` in `grow` lets a long table name shrink instead of pushing the amount out of the row.
 */
const styles = StyleSheet.create({
  fullScreen: { width: '100%', maxWidth: '100%', height: '100%', maxHeight: '100%', borderRadius: 0 },
  stepper: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  value: { minWidth: 24, textAlign: 'center' },
  tile: { gap: 10 },
  grow: { flex: 1, minWidth: 0 },
  bills: { alignItems: 'flex-end' },
});

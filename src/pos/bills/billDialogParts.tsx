import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { alpha } from '@/lib/look/colour';
import { InteractionHelper } from '@/pos/styles/interaction';
import { OpsButton, OpsSheet, OpsSheetPart } from '@/pos/styles/ops/components';
import { useOps } from '@/pos/styles/ops/useOps';
import { Modal, ModalCloseButton } from '@/pos/ui/Modal';
import { type FnbTable, getOpenBills } from './billModel';
import { billTotalOf } from './floor';
import { useBillWords } from './useBillWords';

type ShellProps = { title: string; onClose: () => void; footer?: ReactNode; maxWidth?: number; children: ReactNode };

/** The whole screen on phones and small tablets, a dialog on larger ones. */
export function ModalShell({ title, onClose, footer, maxWidth = 560, children }: ShellProps) {
  const roomy = useWindowDimensions().width >= 900;
  return (
    <Modal isOpen label={title} onClose={onClose}>
      <OpsSheet rounded="2xl" style={roomy ? { maxWidth, maxHeight: '90%' } : styles.fullScreen}>
        <ModalCloseButton />
        <OpsSheetPart>
          <Txt v="heading" accessibilityRole="header">
            {title}
          </Txt>
        </OpsSheetPart>
        <OpsSheetPart part="body" space={3}>
          {children}
        </OpsSheetPart>
        {!!footer && <OpsSheetPart part="footer">{footer}</OpsSheetPart>}
      </OpsSheet>
    </Modal>
  );
}

type FooterProps = {
  cancel?: string;
  onCancel: () => void;
  label: string;
  /** Takes the label's place while the request is under way. */
  busyLabel?: string | false;
  disabled?: boolean;
  /** In place of the shop's colour. */
  tone?: string;
  onConfirm: () => void;
};

export function FooterButtons({ cancel = 'Cancel', onCancel, label, busyLabel, disabled, tone, onConfirm }: FooterProps) {
  const { primary } = useOps();
  return (
    <>
      <OpsButton {...InteractionHelper.buttonProps(primary, 'subtle')} flex={1} onPress={onCancel}>
        {cancel}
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

type StepperProps = { of: string; value: number; min?: number; max: number; onStep: (step: 1 | -1) => void };

export function Stepper({ of, value, min = 0, max, onStep }: StepperProps) {
  const { t } = useBillWords();
  const button = { variant: 'soft', size: 40, style: styles.round } as const;
  return (
    <View style={styles.stepper}>
      <IconButton {...button} icon="minus" label={`${t('Decrease')}: ${of}`} disabled={value <= min} onPress={() => onStep(-1)} />
      <Txt v="heading" style={styles.value}>
        {value}
      </Txt>
      <IconButton {...button} icon="plus" label={`${t('Increase')}: ${of}`} disabled={value >= max} onPress={() => onStep(1)} />
    </View>
  );
}

/** The look of a row of these dialogs. A marked one has its border in the shop's colour. */
export function useTileLook(marked = false) {
  const { color, radius } = useUi();
  return [
    styles.tile,
    { backgroundColor: color.surface, borderRadius: radius.inner, borderColor: marked ? color.accent : color.line },
  ];
}

export function TableOption({ table, picked, onPick }: { table: FnbTable; picked: boolean; onPick: () => void }) {
  const { color } = useUi();
  const { say, money, nameOf, placeOf } = useBillWords();
  const count = getOpenBills(table).length;
  return (
    <Tap
      onPress={onPick}
      accessibilityRole="radio"
      accessibilityLabel={nameOf(table)}
      accessibilityState={{ checked: picked }}
      style={[useTileLook(picked), picked && [styles.picked, { backgroundColor: alpha(color.primary, 0.08) }]]}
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
    </Tap>
  );
}

const styles = StyleSheet.create({
  fullScreen: { width: '100%', maxWidth: '100%', height: '100%', maxHeight: '100%', borderRadius: 0 },
  stepper: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  round: { borderRadius: 20 },
  value: { minWidth: 24, textAlign: 'center' },
  tile: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, borderWidth: 1 },
  picked: { padding: 11, borderWidth: 2 },
  grow: { flex: 1, minWidth: 0 },
  bills: { alignItems: 'flex-end' },
});

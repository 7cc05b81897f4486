import type { ViewStyle } from 'react-native';
import type { ToneColors, UiTokens } from '@/lib/look/uiTokens';

export type PillTone = 'neutral' | 'primary' | 'success' | 'warning' | 'danger' | 'info' | 'ink';
export type ButtonVariant = 'primary' | 'ink' | 'soft' | 'surface' | 'danger' | 'dangerSolid' | 'ghost' | 'success';
export type ButtonColorSet = { bg: string; fg: string; extra: ViewStyle[] };
export type WellTone = number | ToneColors | 'primary' | 'success' | 'warning' | 'danger' | 'info';

export function pillColors({ color }: UiTokens, tone: PillTone = 'neutral'): ToneColors {
  const pills: Record<PillTone, ToneColors> = {
    neutral: { bg: color.subtle, fg: color.muted },
    primary: { bg: color.primarySoft, fg: color.accent },
    success: { bg: color.successSoft, fg: color.success },
    warning: { bg: color.warningSoft, fg: color.warning },
    danger: { bg: color.dangerSoft, fg: color.danger },
    info: { bg: color.infoSoft, fg: color.info },
    ink: { bg: color.ink, fg: color.onInk },
  };
  return pills[tone] ?? pills.neutral;
}

export function buttonColors(ui: UiTokens, variant: ButtonVariant = 'primary'): ButtonColorSet {
  const { color } = ui;
  const buttons: Record<ButtonVariant, ButtonColorSet> = {
    primary: { bg: color.primary, fg: color.onPrimary, extra: [] },
    ink: { bg: color.ink, fg: color.onInk, extra: [] },
    soft: { bg: color.primarySoft, fg: color.accent, extra: [] },
    surface: { bg: color.surface, fg: color.text, extra: [ui.liftSm, ui.border] },
    danger: { bg: color.dangerSoft, fg: color.danger, extra: [] },
    dangerSolid: { bg: color.danger, fg: color.onDanger, extra: [] },
    ghost: { bg: 'transparent', fg: color.accent, extra: [] },
    success: { bg: color.success, fg: color.onSuccess, extra: [] },
  };
  return buttons[variant] ?? buttons.primary;
}

/** Returns the colours of an icon and its background. `tone` is the number of a tint, a name, or a pair of colours. */
export function wellTone({ color, tints }: UiTokens, tone: WellTone = 'primary'): ToneColors {
  if (typeof tone === 'number') return tints[Math.abs(tone) % tints.length];
  if (typeof tone === 'object') return tone;
  const status = {
    success: { bg: color.successSoft, fg: color.success },
    warning: { bg: color.warningSoft, fg: color.warning },
    danger: { bg: color.dangerSoft, fg: color.danger },
    info: { bg: color.infoSoft, fg: color.info },
    primary: { bg: color.primarySoft, fg: color.accent },
  };
  return status[tone] ?? status.primary;
}

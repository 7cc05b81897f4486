import { createContext, use } from 'react';
import type { ViewStyle } from 'react-native';
import type { UiTokens } from '@/lib/look/uiTokens';
import { useUi } from './KitProvider';

/** The nearest container is filled with the surface colour. Set by containers, so that what is in them stands apart. */
export const OnSurfaceContext = createContext(false);

/** Drawn inside a bottom sheet. */
export const InSheetContext = createContext(false);

/** The fill of a box inside another box. */
export function useFill(): string {
  const { color } = useUi();
  return use(OnSurfaceContext) ? color.subtle : color.surface;
}

/** A box of the surface colour that lifts off what it stands on. */
export const raised = (ui: UiTokens): ViewStyle[] => [{ backgroundColor: ui.color.surface }, ui.liftSm, ui.border];

export type FieldLook = { ui: UiTokens; box: ViewStyle[] };

/** How a field draws its box: sunken on a card, lifted on the page and in a sheet. */
export function useFieldLook(): FieldLook {
  const ui = useUi();
  if (!use(OnSurfaceContext)) return { ui, box: raised(ui) };
  const sunken = { backgroundColor: ui.color.subtle };
  return { ui, box: ui.border.borderWidth > 0 ? [sunken, ui.border] : [sunken] };
}

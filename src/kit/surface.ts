import { createContext, use } from 'react';
import type { ViewStyle } from 'react-native';
import type { UiTokens } from '@/lib/look/uiTokens';
import { useUi } from './KitProvider';

/** Whether the nearest container has the surface colour. Containers set this, so that boxes inside choose another colour. */
export const OnSurfaceContext = createContext(false);

export const InSheetContext = createContext(false);

/** Returns a background colour that differs from the colour of the surrounding container. */
export function useFill(): string {
  const { color } = useUi();
  return use(OnSurfaceContext) ? color.subtle : color.surface;
}

/** The style of a box with the surface colour and a small shadow. */
export const raised = (ui: UiTokens): ViewStyle[] => [{ backgroundColor: ui.color.surface }, ui.liftSm, ui.border];

export type FieldLook = { ui: UiTokens; box: ViewStyle[] };

export function useFieldLook(): FieldLook {
  const ui = useUi();
  if (!use(OnSurfaceContext)) return { ui, box: raised(ui) };
  const sunken = { backgroundColor: ui.color.subtle };
  return { ui, box: ui.border.borderWidth > 0 ? [sunken, ui.border] : [sunken] };
}

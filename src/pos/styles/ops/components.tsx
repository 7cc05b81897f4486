/*
 * Connects the recipe functions of this folder with the elements of pos/ui. Each component reads
 * the active theme, gives the caller's props to a recipe function and renders the result with `as`
 * or a default element. Colours and capitals can't be passed on as props of the container alone,
 * so `tint` and `upperTitle` apply them to the children.
 */
import type { ElementType } from 'react';
import { useThemeLook } from '@/pos/theme/active';
import { Box } from '@/pos/ui/Box';
import { Button, type ButtonProps, PressableBox } from '@/pos/ui/Button';
import { Input, type InputProps } from '@/pos/ui/Input';
import { ModalBody, ModalContent, ModalFooter, ModalHeader } from '@/pos/ui/Modal';
import type { StyleProps } from '@/pos/ui/styleProps';
import { EdgeStrip } from '../ornaments/EdgeStrip';
import { buttonProps, type OpsButtonKind } from './buttons';
import { tint, upperTitle } from './childWalk';
import { chipProps } from './chips';
import type { OpsPropsResult } from './recipes';
import { inputProps, type SheetPart, sheetPartProps, sheetProps } from './sheetsAndInputs';
import { type SurfaceLevel, surfaceEdge, surfaceProps } from './surfaces';
import { titleCase } from './titleCase';

/* The caller's props set the classic look, which other themes replace. */

export type OpsProps<Own = unknown> = ButtonProps & Own & { as?: ElementType };

/**
 * The explicit child takes precedence over the `children` that are still in the spread props, so
 * the tinted children are the ones rendered.
 */
export const renderElement = (Element: ElementType, { props, fg }: OpsPropsResult<ButtonProps>) => (
  <Element {...props}>{tint(props.children, fg)}</Element>
);

type SurfaceProps = OpsProps<{ level?: SurfaceLevel; keep?: readonly (keyof StyleProps)[] }>;

export function Surface({ as, level = 'section', keep, children, ...callerProps }: SurfaceProps) {
  const { theme } = useThemeLook();
  const Element: ElementType = as ?? (callerProps.onPress ? PressableBox : Box);
  // The strips are siblings of the caller's children. A surface with `space`, even 0, therefore
  // gets no edge, and `space` has no strips to count as items.
  const edge = callerProps.space === undefined ? surfaceEdge(theme, level) : undefined;
  // The negative offset puts the strip just outside the surface: a size of 7 gives `top: -7`.
  // Absolute positioning keeps it from moving the children.
  const strip = (side: 'top' | 'bottom') =>
    edge?.[side] && (
      <EdgeStrip
        kind={edge.kind}
        side={side}
        color={edge.color}
        size={edge.size}
        style={{ position: 'absolute', left: 0, right: 0, [side]: -edge.size }}
      />
    );
  return (
    <Element {...surfaceProps(theme, level, callerProps, keep)}>
      {strip('top')}
      {level === 'hero' ? upperTitle(children, titleCase(theme, 'page'), 20) : children}
      {strip('bottom')}
    </Element>
  );
}

/** `fill` replaces the shop's colour. */
export function OpsButton({
  as = Button,
  kind = 'secondary',
  fill,
  ...callerProps
}: OpsProps<{ kind?: OpsButtonKind; fill?: string }>) {
  const { theme, primary } = useThemeLook();
  // `||` also replaces an empty `fill` with the shop's colour, which `??` would not do.
  const { props, fg } = buttonProps(theme, kind, callerProps, fill || primary);
  const { _text, ...propsWithoutText } = props;
  // If the theme has a text colour, `tint` applies it to the children, and an element other than
  // `Button` doesn't receive `_text`. If `fg` is null, `_text` is passed on.
  return renderElement(as, { props: fg && as !== Button ? propsWithoutText : props, fg });
}

/** An option with `onPress` is a button and tells screen readers whether it is selected. */
export const optionElement = (callerProps: ButtonProps, selected: boolean): [ElementType, ButtonProps] =>
  callerProps.onPress ? [Button, { accessibilityState: { selected }, ...callerProps }] : [Box, callerProps];

export function OpsChip({ as, active = false, tile, ...callerProps }: OpsProps<{ active?: boolean; tile?: boolean }>) {
  const { theme, primary } = useThemeLook();
  // `active` is used twice: here for the state that screen readers get, and below for the look. An
  // `as` from the caller replaces the element but keeps these props.
  const [element, props] = optionElement(callerProps, active);
  return renderElement(as ?? element, chipProps(theme, active, props, primary, tile));
}

/** Use this inside a `Modal` of pos/ui. */
export function OpsSheet({ as: Element = ModalContent, ...callerProps }: OpsProps) {
  return <Element {...sheetProps(useThemeLook().theme, callerProps)} />;
}

const PARTS = { header: ModalHeader, body: ModalBody, footer: ModalFooter };

export function OpsSheetPart({ as, part = 'header', children, ...callerProps }: OpsProps<{ part?: SheetPart }>) {
  const { theme } = useThemeLook();
  const Element: ElementType = as ?? PARTS[part];
  // Only a header can have a title, so a body or footer passes null even if its children contain
  // large text.
  const title = part === 'header' ? titleCase(theme, 'sheet') : null;
  return <Element {...sheetPartProps(theme, part, callerProps)}>{upperTitle(children, title)}</Element>;
}

export function OpsInput({ as: Element = Input, ...callerProps }: InputProps & { as?: ElementType }) {
  return <Element {...inputProps(useThemeLook().theme, callerProps)} />;
}

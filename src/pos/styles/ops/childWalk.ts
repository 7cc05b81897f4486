import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Txt } from '@/kit/Txt';
import { Text } from '@/pos/ui/native';

/* These functions change only elements that are written as children, not elements that a child component renders itself. */

type ChildProps = { color?: unknown; name?: unknown; size?: unknown; style?: StyleProp<TextStyle>; children?: ReactNode };

const holdsElements = (children: unknown) => children != null && typeof children !== 'function' && typeof children !== 'string';

const isTextType = (type: unknown) => type === Text || type === Txt;

const CAPITALS: TextStyle = { textTransform: 'uppercase', letterSpacing: 0.6 };

/** Applies the colour to the texts and icons among the children. Set `upper` to write the texts in capitals too. */
export function tint(children: ReactNode, colour?: string | null, upper = false): ReactNode {
  if (!colour && !upper) return children;
  return Children.map(children, (child) => {
    if (!isValidElement<ChildProps>(child)) return child;
    const { color, name, size, style, children: inner } = child.props;
    const isText = isTextType(child.type);
    const isIcon = !isText && !!name && size != null;
    return cloneElement(child, {
      ...(colour && (isIcon || typeof color === 'string') && { color: colour }),
      ...(isText && { style: [style, { ...(colour && { color: colour }), ...(upper && CAPITALS) }] }),
      ...(holdsElements(inner) && { children: tint(inner, colour, upper) }),
    });
  });
}

/** Applies the title style to the first text whose `style` has a `fontSize` of at least `minFontSize`. */
export function upperTitle(children: ReactNode, title: TextStyle | null, minFontSize = 0): ReactNode {
  if (!title) return children;
  let found = false;
  const walk = (nodes: ReactNode): ReactNode =>
    Children.map(nodes, (child) => {
      if (found || !isValidElement<ChildProps>(child)) return child;
      const { style, children: inner } = child.props;
      found = isTextType(child.type) && (StyleSheet.flatten(style)?.fontSize ?? 0) >= minFontSize;
      if (found) return cloneElement(child, { style: [style, title] });
      return holdsElements(inner) ? cloneElement(child, { children: walk(inner) }) : child;
    });
  return walk(children);
}

import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { classStyle, hstackStyle, type StackVariants, vstackStyle } from './classStyles';

type ViewProps = ComponentProps<typeof View>;

export function Box({ className = '', style, ...rest }: ViewProps & { className?: string }) {
  return <View style={[classStyle(className), style]} {...rest} />;
}

/** Children side by side. */
export function HStack({ space, reversed, className, style, ...rest }: ViewProps & StackVariants) {
  return <View style={[classStyle(hstackStyle({ space, reversed, className })), style]} {...rest} />;
}

/** Children one below the other. */
export function VStack({ space, reversed, className, style, ...rest }: ViewProps & StackVariants) {
  return <View style={[classStyle(vstackStyle({ space, reversed, className })), style]} {...rest} />;
}

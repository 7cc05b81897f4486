/*
 * Offers `View` with layout props: the props become a list of classes in `classStyles`, and
 * `classStyle` turns that list into a style. The caller's `style` comes after it and so wins, and
 * the remaining props go to the `View`.
 */
import type { ComponentPropsWithRef } from 'react';
import { View } from 'react-native';
import { boxStyle, classStyle, hstackStyle, type StackVariants, vstackStyle } from './classStyles';

type ViewProps = ComponentPropsWithRef<typeof View>;

export const Box = ({ className, style, ...rest }: ViewProps & { className?: string }) => (
  <View style={[classStyle(boxStyle({ className })), style]} {...rest} />
);

export const HStack = ({ space, reversed, className, style, ...rest }: ViewProps & StackVariants) => (
  <View style={[classStyle(hstackStyle({ space, reversed, className })), style]} {...rest} />
);

export const VStack = ({ space, reversed, className, style, ...rest }: ViewProps & StackVariants) => (
  <View style={[classStyle(vstackStyle({ space, reversed, className })), style]} {...rest} />
);

import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';
import type { StyleProps } from './styleProps';
import { useStyleProps } from './useStyleProps';

export type BoxProps = StyleProps & Omit<ViewProps, 'style'> & { ref?: Ref<View> };

/** A view whose props set its style: `<Box bg={C('white')} p={4} rounded="2xl">`. */
export function Box(props: BoxProps) {
  const { style, rest } = useStyleProps(props);
  return <View {...rest} style={style} />;
}

/** Puts its children below each other, with the gap `space`. */
export const VStack = Box;

/** Puts its children beside each other, with the gap `space`. */
export const HStack = (props: BoxProps) => <Box flexDirection="row" {...props} />;

export const Center = (props: BoxProps) => <Box alignItems="center" justifyContent="center" {...props} />;

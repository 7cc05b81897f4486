/*
 * Builds an input from a box and the parts inside it. The box draws the border but the text field
 * receives the focus, so `InputField` reports focus and blur through `InputContext` to the state
 * in `Input`. The same context carries `isDisabled` down to the field.
 */
import { type ComponentProps, type ComponentPropsWithRef, createContext, use, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { PRIMARY } from '@/core/theme/palettes';
import { useFieldLabel } from '@/kit/Input';
import { Icon, type IconSpec } from '@/kit/icons/KitIcon';
import { useUi } from '@/kit/KitProvider';
import { useFieldLook } from '@/kit/surface';

/**
 * With this default, an `InputField` outside an `Input` still works: it is enabled, and its focus
 * reports go nowhere.
 */
const InputContext = createContext({ isDisabled: false, setFocused: (_: boolean) => {} });

type Props = ComponentPropsWithRef<typeof View> & { isDisabled?: boolean };

/** The box of an input. Put an `InputField` into the box, with an `InputIcon` or an `InputSlot` beside it if necessary. */
export function Input({ isDisabled = false, style, ...rest }: Props) {
  // The border is transparent without focus instead of absent, so the content does not shift when
  // the colour appears. `box` comes later in the list and can replace the border, for example with
  // a width of 0.
  const { ui, box } = useFieldLook();
  const [focused, setFocused] = useState(false);
  return (
    <InputContext value={{ isDisabled, setFocused }}>
      <View
        style={[
          styles.box,
          isDisabled && styles.off,
          { borderColor: focused ? PRIMARY : 'transparent', borderRadius: ui.radius.input },
          box,
          ui.dark && { borderColor: ui.color.line },
          style,
        ]}
        {...rest}
      />
    </InputContext>
  );
}

/**
 * `onFocus` and `onBlur` are taken out of `rest`, because the spread at the end would otherwise
 * replace the handlers that update the box. A disabled box wins over `editable`: with
 * `isDisabled`, even `editable={true}` gives false.
 */
export function InputField({ style, editable, onFocus, onBlur, ...rest }: ComponentPropsWithRef<typeof TextInput>) {
  const { color, face, size } = useUi();
  const { isDisabled, setFocused } = use(InputContext);
  return (
    <TextInput
      accessibilityLabel={useFieldLabel()}
      placeholderTextColor={color.faint}
      editable={isDisabled ? false : editable}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
      style={[styles.field, face.regular, { color: color.text, fontSize: size.body }, style]}
      {...rest}
    />
  );
}

/** An element next to the text, such as a unit. It can be a button. */
export function InputSlot({
  style,
  ...rest
}: Omit<ComponentProps<typeof Pressable>, 'style'> & { style?: StyleProp<ViewStyle> }) {
  return <Pressable style={[styles.centred, style]} {...rest} />;
}

export function InputIcon({ icon }: { icon: IconSpec }) {
  return (
    <View style={[styles.centred, styles.icon]}>
      <Icon icon={icon} size={16} color={useUi().color.muted} />
    </View>
  );
}

/**
 * `pointerEvents: 'none'` in `off` also blocks touches on a slot or icon in a disabled box, not
 * just on the field.
 */
const styles = StyleSheet.create({
  box: {
    width: '100%',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderWidth: 1.5,
  },
  off: { opacity: 0.5, pointerEvents: 'none' },
  field: { flex: 1, minWidth: 0, alignSelf: 'stretch', paddingVertical: 4, outlineStyle: 'solid', outlineWidth: 0 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  icon: { width: 16, height: 16 },
});

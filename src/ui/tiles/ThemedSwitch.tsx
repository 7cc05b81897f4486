import { Switch, type SwitchProps } from 'react-native';
import { useFieldLabel } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';

/** In a browser, the colour of the thumb in the "on" state is a separate prop. */
const THUMB = { thumbColor: '#ffffff', activeThumbColor: '#ffffff' };

export function ThemedSwitch(props: SwitchProps) {
  const { color, dark } = useUi();
  const offColor = dark ? color.track : '#D5D7E2';
  return (
    <Switch
      accessibilityLabel={useFieldLabel()}
      trackColor={{ true: color.primary, false: offColor }}
      ios_backgroundColor={offColor}
      style={props.disabled && { opacity: 0.5 }}
      {...THUMB}
      {...props}
    />
  );
}

type RowSwitchProps = Pick<SwitchProps, 'value' | 'onValueChange' | 'disabled'> & { label: string };

/** A switch with a label for screen readers only. The caller renders the visible label. */
export const RowSwitch = ({ label, ...rest }: RowSwitchProps) => <ThemedSwitch accessibilityLabel={label} {...rest} />;

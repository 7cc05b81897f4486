import { Switch, type SwitchProps } from 'react-native';
import { useFieldLabel } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';

/** The browser's switch has a name of its own for the thumb of the on state. */
const THUMB = { thumbColor: '#ffffff', activeThumbColor: '#ffffff' };

export function ThemedSwitch(props: SwitchProps) {
  const { color, dark } = useUi();
  const off = dark ? color.track : '#D5D7E2';
  return (
    <Switch
      accessibilityLabel={useFieldLabel()}
      trackColor={{ true: color.primary, false: off }}
      ios_backgroundColor={off}
      style={props.disabled && { opacity: 0.5 }}
      {...THUMB}
      {...props}
    />
  );
}

type RowSwitchProps = Pick<SwitchProps, 'value' | 'onValueChange' | 'disabled'> & { label: string };

/** A switch whose label is read out; what is seen beside it is the caller's. */
export const RowSwitch = ({ label, ...rest }: RowSwitchProps) => <ThemedSwitch accessibilityLabel={label} {...rest} />;

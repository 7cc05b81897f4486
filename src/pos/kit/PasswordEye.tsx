/*
 * Renders an eye button that shows or hides a password. The parent owns `shown`: a press passes
 * the opposite value to `onChange` and changes nothing here.
 */
import { StyleSheet } from 'react-native';
import { IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';

export function PasswordEye({ shown, onChange }: { shown: boolean; onChange: (shown: boolean) => void }) {
  const { color } = useUi();
  return (
    <IconButton
      variant="plain"
      size={40}
      icon={shown ? 'eye-off' : 'eye'}
      label={shown ? 'Hide password' : 'Show password'}
      color={color.muted}
      onPress={() => onChange(!shown)}
      style={styles.eye}
    />
  );
}

const styles = StyleSheet.create({ eye: { marginRight: -8 } });

import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { IconButton } from '@/kit/Button';
import { Field, Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';

type Props = { label: string; placeholder: string; value: string; onChangeText: (text: string) => void };

export function PasswordField({ label, ...input }: Props) {
  const { color } = useUi();
  const [shown, setShown] = useState(false);
  return (
    <Field label={label}>
      <Input
        {...input}
        secureTextEntry={!shown}
        autoCapitalize="none"
        autoCorrect={false}
        left={<Icon name="lock" size={17} color={color.faint} />}
        right={
          <IconButton
            variant="plain"
            size={40}
            icon={shown ? 'eye-off' : 'eye'}
            label={shown ? 'Hide password' : 'Show password'}
            color={color.muted}
            onPress={() => setShown(!shown)}
            style={styles.eye}
          />
        }
      />
    </Field>
  );
}

const styles = StyleSheet.create({ eye: { marginRight: -8 } });

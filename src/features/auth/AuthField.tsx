import { type Ref, useState } from 'react';
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import '@/texts/auth/login';

type Props = TextInputProps & {
  ref?: Ref<TextInput>;
  icon?: string;
  label?: string;
  error?: string | false | null;
};

/** A text field for the pages before the sign-in. A password can be made visible. */
export function AuthField({ icon, label, error, secureTextEntry, onFocus, onBlur, ...rest }: Props) {
  const { color } = useUi();
  const [focused, setFocused] = useState(false);
  const [hidden, setHidden] = useState(secureTextEntry);
  return (
    <View style={styles.field}>
      {!!label && (
        <Txt v="smallBold" color={error ? color.danger : undefined}>
          {label}
        </Txt>
      )}
      <Input
        accessibilityLabel={label}
        {...rest}
        secureTextEntry={hidden}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          onBlur?.(event);
        }}
        left={!!icon && <Icon name={icon} size={20} color={focused ? color.accent : color.faint} />}
        right={
          secureTextEntry && (
            <Tap
              hitSlop={10}
              onPress={() => setHidden(!hidden)}
              accessibilityLabel={hidden ? 'Tampilkan kata sandi' : 'Sembunyikan kata sandi'}
            >
              <Icon name={hidden ? 'eye' : 'eye-off'} size={20} color={color.muted} />
            </Tap>
          )
        }
        boxStyle={[styles.box, { borderColor: focused && !error ? color.primary : 'transparent' }]}
      />
      {!!error && (
        <Txt v="small" color={color.danger} accessibilityLiveRegion="polite">
          {error}
        </Txt>
      )}
    </View>
  );
}

export const EmailField = (props: Props) => (
  <AuthField
    icon="mail"
    label={useT()('login.email')}
    keyboardType="email-address"
    autoComplete="email"
    autoCapitalize="none"
    autoCorrect={false}
    {...props}
  />
);

/** A field for a new password. For an existing password, set `autoComplete` to "current-password". */
export const PasswordField = (props: Props) => (
  <AuthField icon="lock" secureTextEntry autoComplete="new-password" autoCapitalize="none" {...props} />
);

const styles = StyleSheet.create({
  field: { gap: 6 },
  box: { minHeight: 52, borderWidth: 1.5 },
});

/*
 * Shows the shop, staff and password fields with the error banner and the sign-in button. The
 * values, the busy flag, the error and the request itself belong to the `form` object from the
 * parent; only the password visibility and the focus handling live here. The keyboard leads from
 * field to field, and its last key starts the same `signIn` as the button.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { Button } from '@/kit/Button';
import { Field, Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { PasswordEye } from '@/pos/kit/PasswordEye';
import { ResponseBanner } from '@/pos/kit/ResponseBanner';
import type { usePasswordSignIn } from './usePasswordSignIn';

export function PasswordForm({ form }: { form: ReturnType<typeof usePasswordSignIn> }) {
  const { color } = useUi();
  const { busy, error } = form;
  // Starts hidden again whenever the form is mounted anew, for example after a visit to the PIN
  // panel.
  const [isPasswordVisible, setIsPasswordVisible] = useState(false);
  // The submit key of one field moves the focus to the next through these refs.
  // `submitBehavior="submit"` keeps the first two fields from losing focus on submit, so the
  // keyboard does not close in between. The shop field needs no ref, because no other field leads
  // to it.
  const staffField = useRef<TextInput>(null);
  const passwordField = useRef<TextInput>(null);
  // Settings shared by the three fields. They cannot be edited while a request runs, so the
  // visible names stay those that were sent. `as const` keeps 'none' a literal, which the
  // `autoCapitalize` prop requires.
  const fieldProps = (icon: string) =>
    ({
      autoCapitalize: 'none',
      autoCorrect: false,
      editable: !busy,
      left: <Icon name={icon} size={18} color={color.faint} />,
    }) as const;

  // The visible label of the button changes to "Signing in..." while busy, but its accessibility
  // label stays the same, so screen readers keep one name for it. The banner expects a response
  // object, so the error is wrapped in one with `status: false`.
  return (
    <>
      <Txt v="title" accessibilityRole="header">
        Sign in
      </Txt>
      <Txt v="small" style={styles.hint}>
        Use your staff account for this shop.
      </Txt>
      <Field label="Shop username">
        <Input
          {...fieldProps('shopping-bag')}
          value={form.shop}
          onChangeText={form.setShop}
          placeholder="your-shop"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => staffField.current?.focus()}
        />
      </Field>
      <Field label="Staff username">
        <Input
          {...fieldProps('user')}
          ref={staffField}
          value={form.staff}
          onChangeText={form.setStaff}
          placeholder="cashier-01"
          autoComplete="username"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => passwordField.current?.focus()}
        />
      </Field>
      <Field label="Password">
        <Input
          {...fieldProps('lock')}
          ref={passwordField}
          value={form.password}
          onChangeText={form.setPassword}
          placeholder="Enter your password"
          secureTextEntry={!isPasswordVisible}
          autoComplete="current-password"
          returnKeyType="go"
          onSubmitEditing={form.signIn}
          right={<PasswordEye shown={isPasswordVisible} onChange={setIsPasswordVisible} />}
        />
      </Field>
      {error && <ResponseBanner title={error.title} response={{ status: false, message: error.message }} style={styles.error} />}
      <Button
        size="lg"
        block
        label={busy ? 'Signing in...' : 'Sign in'}
        accessibilityLabel="Sign in"
        iconRight={busy ? undefined : 'arrow-right'}
        loading={busy}
        onPress={form.signIn}
      />
    </>
  );
}

const styles = StyleSheet.create({
  hint: { marginTop: 2, marginBottom: 16 },
  error: { marginBottom: 14 },
});

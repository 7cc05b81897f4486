/*
 * Asks for a password, hidden until the eye button is used. Visibility is this component's own
 * state, so each field switches separately, and remounting it under a new `key` hides the text
 * again.
 */
import { useState } from 'react';
import { Field, Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { PasswordEye } from '@/pos/kit/PasswordEye';

type Props = { label: string; placeholder: string; value: string; onChangeText: (text: string) => void };

export function PasswordField({ label, ...input }: Props) {
  const { color } = useUi();
  const [isVisible, setIsVisible] = useState(false);
  return (
    <Field label={label}>
      <Input
        {...input}
        secureTextEntry={!isVisible}
        autoCapitalize="none"
        autoCorrect={false}
        left={<Icon name="lock" size={17} color={color.faint} />}
        right={<PasswordEye shown={isVisible} onChange={setIsVisible} />}
      />
    </Field>
  );
}

import type { ComponentProps } from 'react';
import { CrudTextField } from '@/ui/fields/CrudField';

/** A field for keys and ids. Disables autocorrect and autofill, because a saved password could replace the key. */
export const KeyField = (props: ComponentProps<typeof CrudTextField>) => (
  <CrudTextField
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete={props.secureTextEntry ? 'new-password' : 'off'}
    importantForAutofill="no"
    {...props}
  />
);

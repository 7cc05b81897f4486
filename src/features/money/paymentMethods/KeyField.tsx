import type { ComponentProps } from 'react';
import { CrudTextField } from '@/ui/fields/CrudField';

/** For a gateway's keys and ids. Nothing may be corrected in them, nor filled in: a saved password would replace the key. */
export const KeyField = (props: ComponentProps<typeof CrudTextField>) => (
  <CrudTextField
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete={props.secureTextEntry ? 'new-password' : 'off'}
    importantForAutofill="no"
    {...props}
  />
);

import type { ComponentProps } from 'react';
import { CrudTextField } from '@/ui/fields/CrudField';

export const MeetingLinkField = (field: ComponentProps<typeof CrudTextField>) => (
  <CrudTextField
    placeholder="https://meet.example.com/abc-defg"
    keyboardType="url"
    autoCapitalize="none"
    autoCorrect={false}
    {...field}
  />
);

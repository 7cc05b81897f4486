import type { ComponentProps } from 'react';
import { CrudTextField } from '@/ui/fields/CrudField';

/** The link to the meeting of an online booking. */
export const MeetingLinkField = (field: ComponentProps<typeof CrudTextField>) => (
  <CrudTextField
    placeholder="https://meet.example.com/abc-defg"
    keyboardType="url"
    autoCapitalize="none"
    autoCorrect={false}
    {...field}
  />
);

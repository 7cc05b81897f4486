import type { ComponentProps } from 'react';
import { useT } from '@/core/i18n/translate';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/customers/passes';

/** The field for the reason why the user changes a pass, stops or cancels its renewal, or voids a check-in. */
export function ReasonField(field: ComponentProps<typeof CrudTextField>) {
  const t = useT();
  return <CrudTextField label={t('m1.pass.reason')} placeholder={t('m1.pass.reasonPh')} maxLength={255} {...field} />;
}

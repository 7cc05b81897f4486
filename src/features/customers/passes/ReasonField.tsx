import type { ComponentProps } from 'react';
import { useT } from '@/core/i18n/translate';
import { CrudTextField } from '@/ui/fields/CrudField';
import '@/texts/customers/passes';

/** The field for the reason of a change, such as an adjusted pass or a voided check-in. */
export function ReasonField(field: ComponentProps<typeof CrudTextField>) {
  const t = useT();
  return <CrudTextField label={t('m1.pass.reason')} placeholder={t('m1.pass.reasonPh')} maxLength={255} {...field} />;
}

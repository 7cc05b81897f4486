import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { compactIdr, unbroken } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoThumb } from '@/ui/bento/BentoList';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import '@/texts/customers/customers';
import { activityOf } from './activity';
import type { CustomerRecord } from './api';

export function CustomerRow(props: MenuRowProps<CustomerRecord>) {
  const locale = useLocale();
  const { row } = props;
  const name = row.fullname || t(locale, 'customers.unnamed');
  const spent = num(row.total_spent);
  return (
    <MenuRow
      {...props}
      title={name}
      leading={<BentoThumb uri={row.profile_picture_url || row.profile_picture} name={name} size={44} radius={22} />}
      lines={[
        joinWithDots(row.phone, row.email),
        // Use a `Txt` instead of a string. A `Txt` wraps, so the amount at its end is not cut off.
        <Txt key="activity" v="small">
          {joinWithDots(
            row.memberships?.membership_name,
            activityOf(row, locale, Date.now()),
            spent > 0 && unbroken(compactIdr(spent, locale)),
          )}
        </Txt>,
      ]}
    />
  );
}

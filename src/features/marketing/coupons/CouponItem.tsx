import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { isOn } from '@/lib/net/flags';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { ThemedText } from '@/ui/primitives/Themed';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import '@/texts/marketing/coupons';
import { type CouponChoices, couponLines, statusOf } from './couponLines';
import type { CouponRow } from './couponRecord';

const TONES = { active: 'success', hidden: 'warning', expired: 'danger' } as const;

type Props = MenuRowProps<CouponRow> & {
  now: number;
  choices: CouponChoices;
  busy: readonly (string | number)[];
  onShow: (row: CouponRow, shown: boolean) => void;
};

export function CouponItem({ now, choices, busy, onShow, ...props }: Props) {
  const t = useT();
  const locale = useLocale();
  const { row } = props;
  const status = statusOf(row, now);
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoIconChip icon="tag" tone={TONES[status]} />}
      title={row.coupon_name || t('coupons.unnamed')}
      lines={[
        <View key="code" style={styles.code}>
          <ThemedText type="code" numberOfLines={1}>
            {row.coupon_code || '-'}
          </ThemedText>
          {status === 'expired' && <StatusChip label={t('coupons.filter.expired')} tone="danger" />}
        </View>,
        ...couponLines(row, choices, locale),
      ]}
      badge={
        <RowSwitch
          label={t('coupons.field.show')}
          value={isOn(row.is_show)}
          disabled={busy.includes(row.id)}
          onValueChange={(shown) => onShow(row, shown)}
        />
      }
    />
  );
}

const styles = StyleSheet.create({ code: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 } });

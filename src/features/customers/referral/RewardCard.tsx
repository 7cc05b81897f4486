import type { UseQueryResult } from '@tanstack/react-query';
import { useT } from '@/core/i18n/translate';
import type { CouponOption } from '@/core/lookups/couponOptions';
import { Txt } from '@/kit/Txt';
import { NumberField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/customers/referral';
import { REWARD_TYPES } from './records';
import type { RewardSide } from './settings';

type Props = {
  title: string;
  help: string;
  value: RewardSide;
  error?: string | null;
  onChange: (side: RewardSide) => void;
  coupons: UseQueryResult<CouponOption[]>;
};

/** Edits the reward for one side of a referral: the referrer or the new customer. */
export function RewardCard({ title, help, value: side, error, onChange, coupons }: Props) {
  const t = useT();
  return (
    <SectionCard title={title} subtitle={help}>
      <FieldError message={error} />
      <ChipTabs
        options={REWARD_TYPES.map((key) => ({ key, label: t(`referral.rewardType.${key}`) }))}
        value={side.type}
        onChange={(type) => onChange({ ...side, type })}
      />
      {side.type === 'POINTS' && (
        <NumberField
          label={t('referral.field.points')}
          helperText={t('referral.field.pointsHelp')}
          maxDigits={9}
          value={side.points}
          onChange={(points) => onChange({ ...side, points })}
        />
      )}
      {side.type === 'COUPON' && <CouponChoice value={side} onChange={onChange} coupons={coupons} />}
    </SectionCard>
  );
}

function CouponChoice({ value: side, onChange, coupons }: Omit<Props, 'title' | 'help'>) {
  const t = useT();
  const { data } = coupons;
  if (data?.length === 0) return <Txt v="small">{t('referral.field.noCoupons')}</Txt>;
  return (
    <CrudSelectField
      label={t('referral.field.coupon')}
      helperText={t('referral.field.couponHelp')}
      options={
        data?.map(({ id, coupon_name, coupon_code }) => ({ value: id, label: coupon_name || coupon_code || `#${id}` })) ?? []
      }
      optionsQuery={coupons}
      value={side.couponId}
      onChange={(couponId) => onChange({ ...side, couponId })}
    />
  );
}

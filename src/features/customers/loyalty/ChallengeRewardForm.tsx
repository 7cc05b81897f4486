import { useT } from '@/core/i18n/translate';
import type { CouponOption } from '@/core/lookups/couponOptions';
import { REWARD_TYPE } from '@/core/shop/options';
import { isOn } from '@/lib/net/flags';
import { num, wholeUnlessZero } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { StoredForm } from '@/ui/crud/useStoredForm';
import { MoneyField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/loyalty';
import { type Challenge, fetchChallengeRewardNow, useUpdateChallengeRewardMutation } from './challengesApi';
import { ActiveRow, CountField, NotesField, notZero, RewardKindFields, ValidityField } from './fields';
import { givesCoupon, isActive } from './rules';

export const challengeValues = ({ id = 0, reward, coupon_id }: Partial<Challenge> = {}, name = '') => ({
  id,
  name,
  reward_type: reward?.reward_type || REWARD_TYPE.POINT,
  coupon_id: reward?.coupon_id ?? coupon_id ?? null,
  qty: wholeUnlessZero(reward?.qty),
  is_qty_percent: isOn(reward?.is_qty_percent),
  max_amount: wholeUnlessZero(reward?.max_amount),
  expired_period: wholeUnlessZero(reward?.expired_period),
  notes: reward?.notes ?? '',
  status: reward && isActive(reward) ? 1 : 0,
});

type Values = ReturnType<typeof challengeValues>;

/** 150 points typed here must not become 150 coupons, or 150 percent, by a save on another phone. */
export const CHALLENGE_PRIZE = ['reward_type', 'coupon_id', 'qty', 'is_qty_percent', 'max_amount'] as const;

const payloadOf = (values: Values) => ({
  notes: values.notes,
  reward_type: values.reward_type,
  qty: num(values.qty),
  is_qty_percent: Number(values.is_qty_percent),
  max_amount: num(values.max_amount),
  expired_period: num(values.expired_period),
  coupon_id: givesCoupon(values) ? values.coupon_id : null,
  status: values.status,
});

const couponChoice = ({ id, coupon_name, coupon_code }: CouponOption) => ({
  value: id,
  label: `${coupon_name || `#${id}`}${coupon_code ? ` (${coupon_code})` : ''}`,
});

type Props = { form: StoredForm<Values>; coupons: CouponOption[] };

export function ChallengeRewardForm({ form, coupons }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const update = useUpdateChallengeRewardMutation();
  const { id, name, coupon_id, qty } = form.values;

  async function readNow() {
    const reward = await fetchChallengeRewardNow(id);
    return reward ? challengeValues({ id, reward, coupon_id }, name) : form.values;
  }

  function save() {
    return form.save(() => form.overStored(readNow, (values) => update({ id, payload: payloadOf(values) })), {
      validate: () => ({
        ...requireFields({ qty, ...(givesCoupon(form.values) && { coupon_id }) }, copy('required')),
        ...notZero('qty', qty, t('rewards.aboveZero')),
      }),
    });
  }

  return (
    <CrudModal {...form.modal} title={name} description={t('challenges.reward')} onConfirm={save}>
      <FormCanvas>
        <FormTile title={t('rewards.reward')}>
          <RewardKindFields type={form.pick('reward_type')} coupon={form.pick('coupon_id')} coupons={coupons.map(couponChoice)} />
        </FormTile>
        <FormTile title={t('challenges.amount')}>
          <CountField
            {...form.pick('qty')}
            label={t('challenges.amount')}
            helperText={t('challenges.amountHint')}
            placeholder="10"
            required
          />
          <SwitchRow {...form.toggle('is_qty_percent')} title={t('challenges.percent')} hint={t('challenges.percentHint')} />
          <MoneyField {...form.pick('max_amount')} label={t('challenges.maximum')} helperText={t('challenges.maximumHint')} />
          <ValidityField {...form.pick('expired_period')} />
        </FormTile>
        <FormTile title={t('rewards.notesAndStatus')}>
          <ActiveRow {...form.pick('status')} hint={t('challenges.activeHint')} />
          <NotesField {...form.pick('notes')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}

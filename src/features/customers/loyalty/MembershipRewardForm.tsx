import { useT } from '@/core/i18n/translate';
import type { CouponOption } from '@/core/lookups/couponOptions';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/loyalty';
import { withChosenRecord } from '../choices';
import { ActiveRow, CountField, NotesField, notZero, RewardKindFields, ValidityField } from './fields';
import type { MemberLevel } from './levelsApi';
import type { membershipRewardRecord } from './rewardsApi';
import { givesCoupon } from './rules';

type Props = {
  form: RecordForm<typeof membershipRewardRecord>;
  coupons?: CouponOption[];
  levels?: MemberLevel[];
  optionsQuery: OptionsQuery;
};

export function MembershipRewardForm({ form, coupons, levels, optionsQuery }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, membership_id, reward_type, coupon_id, qty } = form.values;
  const levelChoices = levels?.map((level) => ({ value: level.id, label: level.membership_name || `#${level.id}` }));

  function save() {
    const requiredValues = { membership_id, reward_type, qty, ...(givesCoupon(form.values) && { coupon_id }) };
    return form.save({
      validate: () => ({ ...requireFields(requiredValues, copy('required')), ...notZero('qty', qty, t('rewards.aboveZero')) }),
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'levelRewards.edit' : 'levelRewards.new')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('rewards.reward')}>
          <CrudSelectField
            {...form.pick('membership_id')}
            label={t('levelRewards.level')}
            placeholder={t('rewards.choose')}
            options={withChosenRecord(levelChoices ?? [], membership_id)}
            optionsQuery={optionsQuery}
            allowClear
            required
          />
          <RewardKindFields
            type={form.pick('reward_type')}
            coupon={form.pick('coupon_id')}
            optionsQuery={optionsQuery}
            coupons={coupons?.map((coupon) => ({ value: coupon.id, label: coupon.coupon_name || `#${coupon.id}` }))}
          />
        </FormTile>
        <FormTile title={t('levelRewards.amountAndCost')}>
          <CountField
            {...form.pick('qty')}
            label={t('rewards.quantity')}
            helperText={t('levelRewards.quantityHint')}
            placeholder="1"
            required
          />
          <CountField {...form.pick('price_point')} label={t('levelRewards.price')} helperText={t('levelRewards.priceHint')} />
          <ValidityField {...form.pick('expired_period')} />
        </FormTile>
        <FormTile title={t('rewards.notesAndStatus')}>
          <ActiveRow {...form.pick('status')} hint={t('levelRewards.activeHint')} />
          <NotesField {...form.pick('notes')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}

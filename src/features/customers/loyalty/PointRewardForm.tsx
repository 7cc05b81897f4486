import { useT } from '@/core/i18n/translate';
import type { CouponOption } from '@/core/lookups/couponOptions';
import { POINT_REWARD_TYPE_OPTIONS } from '@/core/shop/options';
import { num } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/loyalty';
import { withChosenRecord } from '../choices';
import { ActiveRow, CountField, NotesField, ValidityField } from './fields';
import type { pointRewardRecord } from './rewardsApi';

type Props = {
  form: RecordForm<typeof pointRewardRecord>;
  coupons?: CouponOption[];
  optionsQuery: OptionsQuery;
};

export function PointRewardForm({ form, coupons, optionsQuery }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, reward_type, coupon_id } = form.values;
  const choices = coupons?.map((coupon) => ({ value: coupon.id, label: `${coupon.coupon_name || '-'} (#${coupon.id})` }));

  /** Shows 0 in an empty field, because an empty field is saved as 0. */
  const withZero = (name: 'qty' | 'expired_period') => ({ ...form.pick(name), value: String(num(form.values[name])) });

  function save() {
    return form.save({
      validate: () => ({
        ...requireFields({ reward_type, coupon_id }, copy('required')),
        price_point: num(form.values.price_point) > 0 ? null : t('pointRewards.aboveZero'),
      }),
      successMessage: t(id ? 'pointRewards.updated' : 'pointRewards.created'),
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'pointRewards.edit' : 'pointRewards.new')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('pointRewards.reward')}>
          <CrudSelectField
            {...form.pick('coupon_id')}
            label={t('rewards.type.COUPON')}
            placeholder={t('pointRewards.chooseCoupon')}
            options={withChosenRecord(choices ?? [], coupon_id)}
            optionsQuery={optionsQuery}
            searchable
            required
          />
          <CrudSelectField
            {...form.pick('reward_type')}
            label={t('pointRewards.type')}
            options={POINT_REWARD_TYPE_OPTIONS}
            required
          />
        </FormTile>
        <FormTile title={t('pointRewards.pointsAndStock')}>
          <CountField {...form.pick('price_point')} label={t('pointRewards.points')} placeholder="100" required />
          <CountField
            {...withZero('qty')}
            label={t('rewards.quantity')}
            helperText={t('pointRewards.quantityHint')}
            placeholder="1"
          />
          <ValidityField {...withZero('expired_period')} helperText={t('pointRewards.validForHint')} />
        </FormTile>
        <FormTile title={t('rewards.notesAndStatus')}>
          <NotesField {...form.pick('notes')} />
          <ActiveRow {...form.pick('status')} hint={t('pointRewards.activeHint')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}

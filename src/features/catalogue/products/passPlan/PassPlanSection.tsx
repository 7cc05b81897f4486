import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { t as translate, useT } from '@/core/i18n/translate';
import { useShopWords } from '@/core/shop/shopWords';
import { useStockTracked } from '@/core/shop/stockTracking';
import { Txt } from '@/kit/Txt';
import { PASS_KINDS } from '@/lib/sale/passes';
import type { AppLocale } from '@/lib/texts';
import { CrudField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/passTerms';
import { LinkedProduct } from './LinkedProduct';
import {
  freezeOffered,
  type PassApiErrors,
  type PassTermErrors,
  type PassTermKey,
  type PassTermsForm,
  PERIOD_UNITS,
  renewable,
  usesCredits,
  usesPeriod,
} from './passTerms';

export function passTermsErrorText(errors: PassTermErrors, apiErrors: PassApiErrors = {}, key: PassTermKey, locale: AppLocale) {
  const appError = errors[key];
  return appError
    ? translate(locale, `m1.pt.err.${appError.code}`, { min: appError.min ?? '', max: appError.max ?? '' })
    : apiErrors[key];
}

type Props = {
  value: PassTermsForm;
  onChange: (form: PassTermsForm) => void;
  errors: PassTermErrors;
  apiErrors?: PassApiErrors;
  /** The id of the product in the editor. The fields for the fees do not offer this product. */
  productId?: number | null;
};

/** The section of the product editor that turns a product into a pass plan. */
export function PassPlanSection({ value: form, onChange, errors, apiErrors, productId }: Props) {
  const t = useT();
  const locale = useLocale();
  const shopWords = useShopWords(locale);
  const hasStock = useStockTracked();
  const { kind } = form;
  const valueProps = <Key extends PassTermKey>(key: Key) => ({
    value: form[key],
    onChange: (value: PassTermsForm[Key]) => onChange({ ...form, [key]: value }),
  });
  const errorOf = (key: PassTermKey) => passTermsErrorText(errors, apiErrors, key, locale);
  const fieldProps = <Key extends PassTermKey>(key: Key) => ({ ...valueProps(key), error: errorOf(key) });

  return (
    <>
      <FormTile title={t('m1.pt.title')} hint={t('m1.pt.hint', { pass: shopWords.pass })}>
        <CrudField label={t('m1.pt.kind')} helperText={kind ? t(`m1.pt.kindHint.${kind}`) : undefined} error={errorOf('kind')}>
          <ChipTabs
            value={kind ?? 'NONE'}
            options={(['NONE', ...PASS_KINDS] as const).map((key) => ({ key, label: t(`m1.pt.kind.${key}`) }))}
            onChange={(chosen) => onChange({ ...form, kind: chosen === 'NONE' ? null : chosen })}
          />
        </CrudField>
        {kind && hasStock && <Txt v="small">{t('m1.pt.stockNote')}</Txt>}
        {usesPeriod(kind) && (
          <View style={styles.period}>
            <View style={styles.count}>
              <NumberField {...fieldProps('period_count')} label={t('m1.pt.period')} maxDigits={3} />
            </View>
            <View style={styles.units}>
              <ChipTabs
                {...valueProps('period_unit')}
                options={PERIOD_UNITS.map((key) => ({ key, label: t(`m1.pt.unit.${key}`) }))}
              />
            </View>
          </View>
        )}
        {usesCredits(kind) && (
          <NumberField {...fieldProps('credits')} label={t('m1.pt.credits')} helperText={t('m1.pt.creditsHint')} maxDigits={6} />
        )}
        {kind === 'CREDITS' && (
          <NumberField
            {...fieldProps('valid_days')}
            label={t('m1.pt.validDays')}
            helperText={t('m1.pt.validDaysHint')}
            maxDigits={4}
          />
        )}
        {kind && (
          <CrudField label={t('m1.pt.start')} helperText={form.start_mode === 'CHOOSE' ? t('m1.pt.startHint') : undefined}>
            <ChipTabs
              {...valueProps('start_mode')}
              options={(['PURCHASE', 'CHOOSE'] as const).map((key) => ({ key, label: t(`m1.pt.start.${key}`) }))}
            />
          </CrudField>
        )}
      </FormTile>

      {kind && (
        <>
          <FormTile title={t('m1.pt.limits')} hint={t('m1.pt.capHint')}>
            <FieldRow>
              <NumberField {...fieldProps('cap_per_day')} label={t('m1.pt.capDay')} maxDigits={3} />
              <NumberField {...fieldProps('cap_per_week')} label={t('m1.pt.capWeek')} maxDigits={3} />
            </FieldRow>
            <NumberField
              {...fieldProps('max_holders')}
              label={t('m1.pt.holders')}
              helperText={t('m1.pt.holdersHint')}
              placeholder="1"
              maxDigits={2}
            />
          </FormTile>

          <FormTile title={t('m1.pt.freeze')} hint={t('m1.pt.freezeMaxHint')}>
            <FieldRow>
              <NumberField {...fieldProps('freeze_max_days')} label={t('m1.pt.freezeMax')} placeholder="0" maxDigits={3} />
              {freezeOffered(form) && (
                <NumberField {...fieldProps('freeze_min_days')} label={t('m1.pt.freezeMin')} placeholder="1" maxDigits={3} />
              )}
            </FieldRow>
            {freezeOffered(form) && (
              <>
                <SwitchRow {...valueProps('customer_freeze')} title={t('m1.pt.customerFreeze')} />
                <LinkedProduct
                  {...fieldProps('freeze_fee_product_id')}
                  label={t('m1.pt.freezeFee')}
                  helperText={t('m1.pt.freezeFeeHint')}
                  selfId={productId}
                />
              </>
            )}
          </FormTile>

          <FormTile title={t('m1.pt.more')}>
            <LinkedProduct
              {...fieldProps('joining_fee_product_id')}
              label={t('m1.pt.joiningFee')}
              helperText={t('m1.pt.joiningFeeHint')}
              selfId={productId}
            />
            {renewable(kind) && (
              <>
                <NumberField
                  {...fieldProps('grace_days')}
                  label={t('m1.pt.grace')}
                  helperText={t('m1.pt.graceHint')}
                  placeholder="0"
                  maxDigits={2}
                />
                <SwitchRow {...valueProps('auto_renew_allowed')} title={t('m1.pt.autoRenew')} hint={t('m1.pt.autoRenewHint')} />
                <NumberField
                  {...fieldProps('renew_notice_days')}
                  label={t('m1.pt.notice')}
                  helperText={t('m1.pt.noticeHint')}
                  placeholder="7"
                  maxDigits={2}
                />
                <SwitchRow {...valueProps('price_locked')} title={t('m1.pt.priceLocked')} />
              </>
            )}
          </FormTile>
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  period: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: 10 },
  count: { width: 110 },
  units: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
});

import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { typedRupiah } from '@/lib/text/typing';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import { type CommissionRuleDraft, shownDecimal, typedPercent } from './ruleDraft';

export type CategoryOption = { id: number; name: string };

type Props = {
  form: { values: CommissionRuleDraft; set: (changes: Partial<CommissionRuleDraft>) => void; fieldErrors: FieldErrors };
  categoryOptions: CategoryOption[];
  /** What having no default rule means here. */
  noneLabel: string;
};

const HINTS = { NONE: 'commission.rule.noneHelp', PERCENT: 'commission.rule.percentHelp', FLAT: 'commission.rule.flatHelp' };

/** The shop's rules, or those of one staff member. */
export function RuleEditor({ form: { values, set, fieldErrors }, categoryOptions, noneLabel }: Props) {
  const t = useT();
  const { type, value, categories } = values;
  const unruled = categoryOptions.filter(({ id }) => !categories.some((rule) => Number(rule.category_id) === id));

  function addCategory(category_id: number) {
    const { name } = unruled.find(({ id }) => id === category_id)!;
    set({ categories: [...categories, { category_id, name, value: '' }] });
  }

  return (
    <View style={styles.editor}>
      <View style={styles.field}>
        <SectionHead v="bodyBold" title={t('commission.rule.default')} subtitle={t('commission.rule.defaultHelp')} />
        <FieldError message={fieldErrors.type || fieldErrors.value} />
        <ChipTabs<CommissionRuleDraft['type']>
          value={type}
          options={[
            { key: 'NONE', label: noneLabel },
            { key: 'PERCENT', label: t('commission.type.PERCENT') },
            { key: 'FLAT', label: t('commission.type.FLAT') },
          ]}
          onChange={(chosen) => set({ type: chosen })}
        />
        {type === 'PERCENT' && (
          <PercentInput
            label={t('commission.rule.default')}
            placeholder="2"
            value={value}
            onChange={(typed) => set({ value: typed })}
          />
        )}
        {type === 'FLAT' && (
          // Whole rupiah: the point of "5.000" groups thousands, but that of a percentage left from before does not.
          <Input
            accessibilityLabel={t('commission.rule.default')}
            keyboardType="decimal-pad"
            placeholder="5000"
            left={<Txt v="muted">Rp</Txt>}
            value={value}
            onChangeText={(text) => set({ value: typedRupiah(value.includes('.') ? text.split('.')[0] : text) })}
          />
        )}
        <Txt v="small">{t(HINTS[type])}</Txt>
      </View>

      <View style={styles.field}>
        <SectionHead v="bodyBold" title={t('commission.rule.categories')} subtitle={t('commission.rule.categoriesHelp')} />
        <FieldError message={fieldErrors.categories} />
        {categories.map((rule) => (
          <View key={rule.category_id} style={styles.rule}>
            <Txt numberOfLines={1} style={styles.name}>
              {rule.name}
            </Txt>
            <View style={styles.percent}>
              <PercentInput
                label={rule.name}
                value={rule.value}
                onChange={(typed) =>
                  set({ categories: categories.map((other) => (other === rule ? { ...rule, value: typed } : other)) })
                }
              />
            </View>
            <IconButton
              icon="x"
              variant="soft"
              label={t('commission.rule.removeCategory', { name: rule.name })}
              onPress={() => set({ categories: categories.filter((other) => other !== rule) })}
            />
          </View>
        ))}
        {unruled.length > 0 && (
          <CrudSelectField
            label={t('commission.rule.addCategory')}
            placeholder={t('commission.rule.pickCategory')}
            options={unruled.map(({ id, name }) => ({ value: id, label: name }))}
            value={null}
            onChange={addCategory}
          />
        )}
      </View>
    </View>
  );
}

type PercentProps = { label: string; placeholder?: string; value: string; onChange: (value: string) => void };

function PercentInput({ label, placeholder, value, onChange }: PercentProps) {
  const locale = useLocale();
  return (
    <Input
      accessibilityLabel={label}
      keyboardType="decimal-pad"
      placeholder={placeholder}
      right={<Txt v="muted">%</Txt>}
      value={shownDecimal(value, locale)}
      onChangeText={(text) => onChange(typedPercent(text))}
    />
  );
}

const styles = StyleSheet.create({
  editor: { gap: 20 },
  field: { gap: 10 },
  rule: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  percent: { width: 104 },
});

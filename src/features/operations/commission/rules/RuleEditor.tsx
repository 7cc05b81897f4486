import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useOpnameCategoryOptions } from '@/core/lookups/categoryOptions';
import { IconButton } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import type { CommissionRuleDraft } from './ruleDraft';

type Props = {
  form: { values: CommissionRuleDraft; set: (changes: Partial<CommissionRuleDraft>) => void; fieldErrors: FieldErrors };
  noneLabel: string;
};

const HINTS = { NONE: 'commission.rule.noneHelp', PERCENT: 'commission.rule.percentHelp', FLAT: 'commission.rule.flatHelp' };

/** Edits the commission rules of the shop or of one staff member. */
export function RuleEditor({ form: { values, set, fieldErrors }, noneLabel }: Props) {
  const t = useT();
  const { type, value, categories } = values;
  const categoriesQuery = useOpnameCategoryOptions();
  const otherCategories = (categoriesQuery.data ?? [])
    .map(({ id, product_category_name }) => ({ value: Number(id), label: product_category_name || `#${id}` }))
    .filter((option) => !categories.some((rule) => Number(rule.category_id) === option.value));

  function addCategory(category_id: number) {
    const { label } = otherCategories.find((option) => option.value === category_id)!;
    set({ categories: [...categories, { category_id, name: label, value: '' }] });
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
          <NumberField
            accessibilityLabel={t('commission.rule.default')}
            placeholder="2"
            value={value}
            onChange={(typed) => set({ value: typed })}
            decimals={2}
            unit="%"
            selectTextOnFocus
          />
        )}
        {type === 'FLAT' && (
          <MoneyField
            accessibilityLabel={t('commission.rule.default')}
            placeholder="5.000"
            value={value}
            onChange={(typed) => set({ value: typed })}
            selectTextOnFocus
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
              <NumberField
                accessibilityLabel={rule.name}
                decimals={2}
                unit="%"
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
        {(!categoriesQuery.data || otherCategories.length > 0) && (
          <CrudSelectField
            label={t('commission.rule.addCategory')}
            placeholder={t('commission.rule.pickCategory')}
            options={otherCategories}
            optionsQuery={categoriesQuery}
            value={null}
            onChange={addCategory}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { gap: 20 },
  field: { gap: 10 },
  rule: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  percent: { width: 104 },
});

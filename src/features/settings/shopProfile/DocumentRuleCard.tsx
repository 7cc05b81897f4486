import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import type { RequiredSellerDocument } from '@/core/shop/profileForm';
import { BentoIconButton } from '@/ui/bento/BentoControls';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/settings/shopRules';
import { MAX_DOCUMENT_KEY, MAX_DOCUMENT_LABEL, slugifyDocumentKey } from './sellerSettings';

type Props = {
  rule: RequiredSellerDocument;
  editable: boolean;
  withValidity: boolean;
  onChange: (changes: Partial<RequiredSellerDocument>) => void;
  onRemove: () => void;
};

/** A document that the shop asks its sellers for. The key of a new document follows its name until the user edits the key. */
export function DocumentRuleCard({ rule, editable, withValidity, onChange, onRemove }: Props) {
  const t = useT();
  return (
    <Inset style={styles.card}>
      <CrudTextField
        label={t('r18.docs.label')}
        placeholder={t('r18.docs.labelPh')}
        value={rule.label}
        onChangeText={(label) => onChange({ label, key: rule.touched ? rule.key : slugifyDocumentKey(label) })}
        maxLength={MAX_DOCUMENT_LABEL}
        editable={editable}
      />
      <CrudTextField
        label={t('r18.docs.key')}
        helperText={t('r18.docs.keyHint')}
        value={rule.key}
        onChangeText={(text) => onChange({ key: text.toLowerCase().replace(/[^a-z0-9_]/g, ''), touched: true })}
        maxLength={MAX_DOCUMENT_KEY}
        autoCapitalize="none"
        autoCorrect={false}
        editable={editable}
      />
      {withValidity && (
        <NumberField
          label={t('r19.doc.validDays')}
          helperText={t('r19.doc.validDaysHint')}
          placeholder="-"
          value={rule.valid_days}
          onChange={(valid_days) => onChange({ valid_days })}
          maxDigits={4}
          editable={editable}
        />
      )}
      <View style={styles.foot}>
        <View style={styles.required}>
          <SwitchRow
            title={t('r18.docs.required')}
            value={rule.required}
            onChange={(required) => onChange({ required })}
            disabled={!editable}
          />
        </View>
        {editable && <BentoIconButton icon="trash-2" label={t('r18.docs.remove')} onPress={onRemove} danger />}
      </View>
    </Inset>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  required: { flex: 1 },
});

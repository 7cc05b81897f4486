import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { BentoIconButton } from '@/ui/bento/BentoControls';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/bookings/bookingSettings';
import { type EditableAttendeeField, FIELD_TYPES, MAX_ATTENDEE_FIELDS, MAX_LABEL, NEW_FIELD, relabelled } from './attendeeFields';

type Props = { fields: EditableAttendeeField[]; onChange: (fields: EditableAttendeeField[]) => void };

export function AttendeeFieldsEditor({ fields, onChange }: Props) {
  const t = useT();
  const { color } = useUi();
  const change = (index: number, changes: Partial<EditableAttendeeField>) =>
    onChange(fields.map((field, i) => (i === index ? { ...field, ...changes } : field)));

  return (
    <>
      <SectionHead v="bodyBold" title={t('r19.att.fields')} subtitle={t('r19.att.fieldsHint', { n: MAX_ATTENDEE_FIELDS })} />
      {fields.map((field, i) => (
        <View key={i} style={[styles.field, { borderColor: color.line }]}>
          <CrudTextField
            label={t('r19.att.fieldLabel')}
            placeholder={t('r19.att.fieldLabelPh')}
            maxLength={MAX_LABEL}
            value={field.label}
            onChangeText={(label) => change(i, relabelled(fields, i, label))}
          />
          <CrudField label={t('r19.att.type')}>
            <ChipTabs
              scroll
              options={FIELD_TYPES.map((key) => ({ key, label: t(`r19.att.type.${key}`) }))}
              value={field.type}
              onChange={(type) => change(i, { type })}
            />
          </CrudField>
          {field.type === 'select' && (
            <CrudTextField
              label={t('r19.att.options')}
              helperText={t('r19.att.optionsHint')}
              placeholder="A, B, C"
              value={field.optionsText}
              onChangeText={(optionsText) => change(i, { optionsText })}
            />
          )}
          <View style={styles.foot}>
            <View style={styles.grow}>
              <SwitchRow title={t('r19.att.required')} value={field.required} onChange={(required) => change(i, { required })} />
            </View>
            <BentoIconButton
              icon="trash-2"
              label={t('r19.att.remove')}
              onPress={() => onChange(fields.filter((_, n) => n !== i))}
            />
          </View>
        </View>
      ))}
      {fields.length < MAX_ATTENDEE_FIELDS ? (
        <Button variant="soft" icon="plus" label={t('r19.att.add')} onPress={() => onChange([...fields, NEW_FIELD])} />
      ) : (
        <Txt v="small">{t('r19.att.max', { n: MAX_ATTENDEE_FIELDS })}</Txt>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  field: { gap: 10, paddingTop: 14, borderTopWidth: StyleSheet.hairlineWidth },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  grow: { flex: 1 },
});

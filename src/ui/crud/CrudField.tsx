import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/Glyph';
import { Field } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

export type CrudFieldProps = {
  label?: string;
  helperText?: string;
  required?: boolean;
  /** Takes the place of the helper text. */
  error?: string | null;
  children?: ReactNode;
};

/** An input with its label. The form around it keeps the fields apart. */
export function CrudField({ helperText, ...field }: CrudFieldProps) {
  return <Field {...field} hint={helperText} style={styles.field} />;
}

/** A word of advice between the fields. */
export function CrudFieldHint({ children }: { children: ReactNode }) {
  const { color, radius } = useUi();
  return (
    <View style={[styles.hint, { backgroundColor: color.primarySofter, borderRadius: radius.inner }]}>
      <Icon name="info" size={15} color={color.accent} style={styles.hintIcon} />
      <Txt v="small" style={styles.hintText}>
        {children}
      </Txt>
    </View>
  );
}

/** Fields that belong together, on a card with a title. */
export function CrudFormSection({ title, description, children }: { title: string; description?: string; children?: ReactNode }) {
  return (
    <Card style={styles.section}>
      <View style={styles.head}>
        <Txt v="bodyBold">{title}</Txt>
        {!!description && <Txt v="small">{description}</Txt>}
      </View>
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  field: { marginBottom: 0 },
  hint: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingHorizontal: 12, paddingVertical: 10 },
  hintIcon: { marginTop: 1 },
  hintText: { flex: 1 },
  section: { gap: 12 },
  head: { gap: 2 },
});

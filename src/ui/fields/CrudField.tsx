import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Card } from '@/kit/Card';
import { Field, Input } from '@/kit/Input';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/crud';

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

type TextFieldProps = Omit<CrudFieldProps, 'children'> &
  ComponentProps<typeof Input> & {
    /** What somebody else has just written there. It is told in place of the error. */
    theirs?: string | number | null;
  };

const LONGEST_TOLD = 80;

/** What stands in a field's red line: what somebody else has just written there, or else its error. */
export function useTold(theirs: string | number | null | undefined, error?: string | null) {
  const t = useT();
  const value = String(theirs ?? '').trim();
  if (!value) return error;
  return t('crud.nowElsewhere', { value: value.length > LONGEST_TOLD ? `${value.slice(0, LONGEST_TOLD)}…` : value });
}

/** A text box with its label: most of what a form asks. */
export function CrudTextField({ label, helperText, required, error, theirs, ...input }: TextFieldProps) {
  // What nobody may read over the owner's shoulder is not told either.
  const mark = useTold(input.secureTextEntry ? null : theirs, error);
  return (
    <CrudField label={label} helperText={helperText} required={required} error={mark}>
      <Input error={mark} {...input} />
    </CrudField>
  );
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
      <SectionHead v="bodyBold" title={title} subtitle={description} />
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
});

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
  /** Shown instead of the helper text. */
  error?: string | null;
  children?: ReactNode;
};

/** An input with its label. The form, not the field, sets the space between fields. */
export function CrudField({ helperText, ...field }: CrudFieldProps) {
  return <Field {...field} hint={helperText} style={styles.field} />;
}

type TextFieldProps = Omit<CrudFieldProps, 'children'> &
  ComponentProps<typeof Input> & {
    /** The value that another device has just saved. Shown instead of the error. */
    theirs?: string | number | null;
  };

const MAX_SHOWN_LENGTH = 80;

/** Returns the text for the error line of a field: the value that another device has just saved, or the error. */
export function useErrorLine(theirs: string | number | null | undefined, error?: string | null) {
  const t = useT();
  const value = String(theirs ?? '').trim();
  if (!value) return error;
  return t('crud.nowElsewhere', { value: value.length > MAX_SHOWN_LENGTH ? `${value.slice(0, MAX_SHOWN_LENGTH)}…` : value });
}

export function CrudTextField({ label, helperText, required, error, theirs, ...input }: TextFieldProps) {
  // Never show a password or PIN that another device has saved.
  const errorText = useErrorLine(input.secureTextEntry ? null : theirs, error);
  return (
    <CrudField label={label} helperText={helperText} required={required} error={errorText}>
      <Input error={errorText} {...input} />
    </CrudField>
  );
}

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

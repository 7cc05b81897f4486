import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import '@/texts/common';
import { useTextsIn } from '@/ui/hooks/useTextsIn';
import { useErrorLine } from './CrudField';
import { type CrudValue, OptionField, type OptionFieldProps, OptionRow } from './OptionField';

/** Some endpoints return an id as the number 5, and others as the text "5". */
const comparableText = (value: CrudValue | undefined) => (value == null ? null : String(value));
const sameValue = (a: CrudValue | undefined, b: CrudValue | undefined) => comparableText(a) === comparableText(b);

type Clearing<Value> =
  | { allowClear?: false; clearLabel?: undefined; onChange: (value: Value) => void }
  /** Adds a row that clears the choice. */
  | { allowClear: boolean; clearLabel?: string; onChange: (value: Value | null) => void };

type SelectProps<Value extends CrudValue> = OptionFieldProps<Value> & {
  value: CrudValue | undefined;
  /** The value that another device has just saved. Shown instead of the error. */
  theirs?: CrudValue;
} & Clearing<Value>;

/** Chooses one of many options in a sheet. */
export function CrudSelectField<Value extends CrudValue>(props: SelectProps<Value>) {
  const { value, theirs, allowClear, clearLabel, onChange, ...field } = props;
  const t = useTextsIn(field.locale);
  const labelOf = (chosen: CrudValue | undefined) => field.options.find((option) => sameValue(option.value, chosen))?.label;

  /** Returns a text for a chosen record that is not among the options. Otherwise, the field would show the text for "none". */
  function unlistedText() {
    const { options, optionsQuery } = field;
    if (!(Number(value) > 0)) return undefined;
    if (optionsQuery?.isLoading) return '…';
    if (optionsQuery?.isLoadingError) return `#${value}`;
    // The record may have been deleted since it was chosen.
    return options.length > 0 ? `#${value} ${t('common.notListed')}` : undefined;
  }
  const error = useErrorLine(labelOf(theirs), field.error);
  return (
    <OptionField
      {...field}
      error={error}
      chosen={labelOf(value) ?? unlistedText()}
      rows={(options, close) => {
        const renderRow = (label: string, newValue: Value | null, muted = false) => {
          const active = sameValue(newValue, value);
          return (
            <OptionRow
              key={muted ? 'clear' : String(newValue)}
              label={label}
              muted={muted}
              active={active}
              icon={active ? 'check-circle' : undefined}
              onPress={() => {
                (onChange as (value: Value | null) => void)(newValue);
                close();
              }}
            />
          );
        };
        return (
          <>
            {allowClear && renderRow(clearLabel || t('common.none'), null, true)}
            {options.map((option) => renderRow(option.label, option.value))}
          </>
        );
      }}
    />
  );
}

type MultiSelectProps<Value extends CrudValue> = OptionFieldProps<Value> & {
  values: readonly Value[];
  theirs?: readonly Value[];
  onChange: (values: Value[]) => void;
};

/** Chooses several of many options in a sheet. */
export function CrudMultiSelectField<Value extends CrudValue>({ values, theirs, onChange, ...field }: MultiSelectProps<Value>) {
  const t = useTextsIn(field.locale);
  const chosenTexts = new Set(values.map(comparableText));
  const isChosen = (option: Value) => chosenTexts.has(comparableText(option));
  const labelsOf = (shownTexts: Set<string | null>) =>
    field.options.filter((option) => shownTexts.has(comparableText(option.value))).map((option) => option.label);
  const error = useErrorLine(labelsOf(new Set(theirs?.map(comparableText))).join(', '), field.error);
  const toggle = (option: Value) =>
    onChange(isChosen(option) ? values.filter((value) => !sameValue(value, option)) : [...values, option]);
  /** Without the options, returns another text for the chosen records, because the text for "none" would be wrong. */
  function chosenText() {
    if (field.optionsQuery?.isLoading && values.length > 0) return '…';
    const labels = field.optionsQuery?.isLoadingError ? values.map((value) => `#${value}`) : labelsOf(chosenTexts);
    return labels.length > 0 ? labels.join(', ') : undefined;
  }
  return (
    <OptionField
      {...field}
      error={error}
      chosen={chosenText()}
      rows={(options) =>
        options.map(({ value, label }) => (
          <OptionRow
            key={String(value)}
            label={label}
            active={isChosen(value)}
            icon={isChosen(value) ? 'check-square' : 'square'}
            onPress={() => toggle(value)}
          />
        ))
      }
      footer={(close) => (
        <View style={styles.buttons}>
          <Button variant="surface" label={t('common.clearAll')} onPress={() => onChange([])} style={styles.button} />
          <Button label={t('common.done')} onPress={close} style={styles.button} />
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
});

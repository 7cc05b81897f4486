import { StyleSheet } from 'react-native';
import { Chip } from '@/kit/Chip';
import { Collapsible } from '@/ui/Collapsible';
import type { CrudOption, CrudValue } from './OptionField';

type Props<Value extends CrudValue> = {
  title: string;
  values: Value[];
  options: readonly CrudOption<Value>[];
  emptyLabel?: string;
  onChange: (values: Value[]) => void;
};

/** Use this for a few options, and `CrudMultiSelectField` for a list that needs a search. */
export function CrudMultiOptionPicker<Value extends CrudValue>(props: Props<Value>) {
  const { title, values, options, emptyLabel = 'No selection', onChange } = props;
  const labels = options.filter(({ value }) => values.includes(value)).map(({ label }) => label);
  const chosenText = labels.slice(0, 2).join(', ') + (labels.length > 2 ? ` +${labels.length - 2}` : '');
  return (
    <Collapsible title={`${title}: ${chosenText || emptyLabel}`}>
      <Chip label="Clear all" active={labels.length === 0} onPress={() => onChange([])} style={styles.option} />
      {options.map(({ value, label }) => (
        <Chip
          key={String(value)}
          role="checkbox"
          label={label}
          active={values.includes(value)}
          onPress={() => onChange(values.includes(value) ? values.filter((each) => each !== value) : [...values, value])}
          style={styles.option}
        />
      ))}
    </Collapsible>
  );
}

const styles = StyleSheet.create({ option: { minHeight: 44 } });

import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { OptionRow } from '@/ui/fields/OptionField';
import { Sheet } from '@/ui/sheet/Sheet';
import '@/texts/common';

type Props<Value extends string> = {
  open: boolean;
  title: string;
  options: readonly { value: Value; label: string; description?: string }[];
  selectedValue: Value;
  onSelect: (value: Value) => void;
  onClose: () => void;
};

export function OptionSheet<Value extends string>({ open, title, options, selectedValue, onSelect, onClose }: Props<Value>) {
  const t = useT();
  return (
    <Sheet visible={open} onClose={onClose} title={title} closeLabel={t('common.close')} bodyStyle={styles.options}>
      {options.map(({ value, ...texts }) => (
        <OptionRow
          key={value}
          {...texts}
          active={value === selectedValue}
          icon={value === selectedValue ? 'check-circle' : 'circle'}
          onPress={() => {
            onSelect(value);
            onClose();
          }}
        />
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({ options: { gap: 8, paddingTop: 2 } });

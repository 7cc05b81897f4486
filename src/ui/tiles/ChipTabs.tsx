import { StyleSheet, View } from 'react-native';
import { Chip } from '@/kit/Chip';
import { BentoChipRow } from '@/ui/bento/BentoPieces';

type ChipOption<Key> = { key: Key; label: string };

type Choice<Option, Key> = {
  options: readonly Option[];
  /** Compared strictly: the number 2 does not choose the text "2". */
  value?: Key;
  onChange: (key: Key) => void;
};

type ChipTabsProps<Key> = Omit<Choice<ChipOption<Key>, Key>, 'options'> & {
  tabs: readonly ChipOption<Key>[];
  /** On one line that scrolls, in place of as many lines as it takes. */
  scroll?: boolean;
  accessibilityLabel?: string;
};

export function ChipTabs<Key>({ tabs, value, onChange, scroll, accessibilityLabel }: ChipTabsProps<Key>) {
  const chips = tabs.map(({ key, label }, i) => (
    <Chip key={i} label={label} active={key === value} onPress={() => onChange(key)} />
  ));
  if (scroll) return <BentoChipRow accessibilityLabel={accessibilityLabel}>{chips}</BentoChipRow>;
  return (
    <View accessibilityLabel={accessibilityLabel} style={styles.wrap}>
      {chips}
    </View>
  );
}

/** The filters of a list, from one edge of the page to the other. */
export function FilterChips<Key>({ options, value, onChange }: Choice<ChipOption<Key> & { count?: number }, Key>) {
  return (
    <BentoChipRow>
      {options.map(({ key, label, count = 0 }, i) => (
        <Chip key={i} label={label} count={count > 0 ? count : undefined} active={key === value} onPress={() => onChange(key)} />
      ))}
    </BentoChipRow>
  );
}

const styles = StyleSheet.create({
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, paddingVertical: 4 },
});

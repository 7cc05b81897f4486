import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/kit/Chip';
import { BentoChipRow } from '@/ui/bento/BentoPieces';

type ChipOption<Key> = { key: Key } & Pick<ComponentProps<typeof Chip>, 'label' | 'count' | 'tone'>;

type Props<Key> = {
  options: readonly ChipOption<Key>[];
  /** Compared strictly: the number 2 does not choose the text "2". */
  value?: Key | null;
  onChange: (key: Key) => void;
  /** On one line that scrolls from edge to edge, in place of as many lines as it takes. */
  scroll?: boolean;
  /** What screen readers call the group, where no field around it does. */
  accessibilityLabel?: string;
};

type AnyKey = string | number | boolean | null | undefined;

/** A few choices, all in sight, one of them taken. */
export function ChipTabs<Key extends AnyKey>({ options, value, onChange, scroll, accessibilityLabel }: Props<Key>) {
  const chips = options.map(({ key, label, count, tone }, i) => (
    <Chip key={i} label={label} count={count} tone={tone} active={key === value} onPress={() => onChange(key)} />
  ));
  if (scroll) return <BentoChipRow accessibilityLabel={accessibilityLabel}>{chips}</BentoChipRow>;
  return (
    <View accessibilityLabel={accessibilityLabel} style={styles.wrap}>
      {chips}
    </View>
  );
}

type FilterProps<Key> = Omit<Props<Key>, 'scroll' | 'options'> & {
  options: readonly (ChipOption<Key> & { count?: number | null })[];
};

/** The filters of a list, on one line. A count shows from 1 on; where nothing is worth saying, take `ChipTabs`. */
export const FilterChips = <Key extends AnyKey>({ options, ...choice }: FilterProps<Key>) => (
  <ChipTabs
    {...choice}
    scroll
    options={options.map(({ count, ...chip }) => ({ ...chip, count: Number(count) > 0 ? count : null }))}
  />
);

const styles = StyleSheet.create({
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, paddingVertical: 4 },
});

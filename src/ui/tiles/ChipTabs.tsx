import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/kit/Chip';
import { BentoChipRow } from '@/ui/bento/BentoControls';

type ChipOption<Key> = { key: Key } & Pick<ComponentProps<typeof Chip>, 'label' | 'count' | 'tone'>;

type Props<Key> = {
  options: readonly ChipOption<Key>[];
  /** Must have the type of the key: the number 2 does not activate the key "2". */
  value?: Key | null;
  onChange: (key: Key) => void;
  /** Shows the chips on one line that scrolls. Otherwise, they wrap. */
  scroll?: boolean;
  /** The name of the group for screen readers, if the chips are not in a field with a label. */
  accessibilityLabel?: string;
};

type AnyKey = string | number | boolean | null | undefined;

/** Chips for a few choices. At most one chip is active. */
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

/** The filters of a list, on one line. A count of 0 is hidden. To show it, use `ChipTabs`. */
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

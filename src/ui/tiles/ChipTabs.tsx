import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/kit/Chip';
import { BentoChipRow } from '@/ui/bento/BentoPieces';

type Props<Key> = {
  options: readonly ({ key: Key } & Pick<ComponentProps<typeof Chip>, 'label' | 'count' | 'tone'>)[];
  /** Compared strictly: the number 2 does not choose the text "2". */
  value?: Key | null;
  onChange: (key: Key) => void;
  /** On one line that scrolls from edge to edge, in place of as many lines as it takes. */
  scroll?: boolean;
  /** What screen readers call the group, where no field around it does. */
  accessibilityLabel?: string;
};

/** A few choices, all in sight, one of them taken. */
export function ChipTabs<Key extends string | number | boolean | null | undefined>({
  options,
  value,
  onChange,
  scroll,
  accessibilityLabel,
}: Props<Key>) {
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

const styles = StyleSheet.create({
  wrap: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, paddingVertical: 4 },
});

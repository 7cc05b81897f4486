import { type ComponentProps, type ReactNode, startTransition, useOptimistic, useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { IconButton } from '@/kit/Button';
import { Chip, ChosenChipContext } from '@/kit/Chip';
import { SearchField } from '@/kit/Input';
import type { GlyphName } from '@/kit/icons/Glyph';
import { Txt } from '@/kit/Txt';

type SearchProps = Pick<ComponentProps<typeof SearchField>, 'value' | 'onChangeText' | 'placeholder'>;

/** The search field of a list. The field shows each typed letter immediately. The list is searched with low priority. */
export function BentoSearch({ value, onChangeText, placeholder }: SearchProps) {
  const [typed, setTyped] = useOptimistic(value);
  const changeText = (text: string) =>
    startTransition(() => {
      setTyped(text);
      onChangeText(text);
    });
  return <SearchField value={typed} onChangeText={changeText} placeholder={placeholder} />;
}

type ChipRowProps = { accessibilityLabel?: string; children?: ReactNode };

/** The side padding of pages and cards. A row of chips scrolls over this padding, up to the edge. */
export const REACH = 16;

/** A row of chips that scrolls sideways. When the row opens, the active chip is visible, even if this chip is near the end. */
export function BentoChipRow({ accessibilityLabel, children }: ChipRowProps) {
  const row = useRef<ScrollView>(null);
  const chips = useRef<View>(null);
  const activeChip = useRef<View>(null);
  const hasScrolled = useRef(false);
  const { width } = useWindowDimensions();

  // The counts on the chips load later and make the chips wider. Then scroll to the active chip again.
  function showActiveChip() {
    if (!chips.current) return;
    activeChip.current?.measureLayout(chips.current, (x, _y, chipWidth) => {
      const middle = x + chipWidth / 2;
      const isFarRight = middle > width * 0.75;
      // If the row has scrolled before, also scroll back, because the active chip may now be near the start.
      if (isFarRight || hasScrolled.current) row.current?.scrollTo({ x: isFarRight ? middle - width / 2 : 0, animated: false });
      hasScrolled.current = isFarRight;
    });
  }

  return (
    <ScrollView
      ref={row}
      onContentSizeChange={showActiveChip}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      accessibilityLabel={accessibilityLabel}
      style={{ flexGrow: 0, marginHorizontal: -REACH }}
      contentContainerStyle={{ paddingHorizontal: REACH, paddingVertical: 4 }}
    >
      <View ref={chips} collapsable={false} style={styles.chips}>
        <ChosenChipContext value={activeChip}>{children}</ChosenChipContext>
      </View>
    </ScrollView>
  );
}

type ChipProps = Pick<ComponentProps<typeof Chip>, 'label' | 'count' | 'active' | 'tone' | 'onPress'>;

export const BentoChip = (props: ChipProps) => <Chip {...props} />;

type IconChipProps = { icon: GlyphName; tone?: 'soft' | 'success' | 'warning' | 'danger' | 'info'; size?: number };

export const BentoIconChip = ({ icon, tone = 'soft', size }: IconChipProps) => (
  <IconWell icon={icon} tone={tone === 'soft' ? 'primary' : tone} size={size} />
);

type IconButtonProps = { icon: GlyphName; label: string; onPress?: () => void; danger?: boolean };

export const BentoIconButton = ({ danger, ...rest }: IconButtonProps) => (
  <IconButton {...rest} size={40} variant={danger ? 'danger' : 'soft'} />
);

export const BentoNote = ({ children }: { children?: ReactNode }) => (
  <Txt v="small" style={styles.note}>
    {children}
  </Txt>
);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: 8 },
  note: { paddingHorizontal: 4 },
});

/*
 * Shows the current search text, or a faint hint if there is none, and passes the text on when
 * tapped so that the search page starts with it. Nothing is typed here.
 */
import { StyleSheet } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { useFieldLook } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { verbatim } from '@/pos/language/current';
import { usePushPage } from '@/pos/navigation/usePushPage';

/** A button that looks like a search field and opens the search page. */
export function SearchBasic({ valueSearch = '' }: { valueSearch?: string }) {
  const { color, radius } = useUi();
  const { box } = useFieldLook();
  const push = usePushPage();
  // `||` rather than `??` is needed for the hint, because an empty search text must also give way
  // to it.
  return (
    <Tap
      accessibilityLabel="Search Product..."
      onPress={() => push('SearchPage', { valueSearch })}
      style={[styles.bar, { borderRadius: radius.input }, box]}
    >
      <Icon name="search" size={18} color={color.accent} />
      <Txt numberOfLines={1} color={valueSearch ? undefined : color.faint} style={styles.text}>
        {verbatim(valueSearch) || 'Search Product...'}
      </Txt>
    </Tap>
  );
}

/**
 * The text takes the width left by the icon, so a long search is cut to one line inside the bar.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 10, height: 44, paddingHorizontal: 14 },
  text: { flex: 1 },
});

/*
 * Turns warnings into lines of text and shows each different line once. Known codes are
 * translated, while others fall back to the back end's own message.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import '@/texts/catalogue/wholesale';
import type { WholesaleWarning } from './api';

/**
 * A code listed here needs a text under `wholesale.warning.` followed by the code.
 */
const TRANSLATED_CODES = ['BELOW_COST', 'PRICE_TIER_IGNORED_FOR_VARIANTS', 'DISCOUNT_BEATS_TIER'];

const warningKey = (code: string) => (TRANSLATED_CODES.includes(code) ? `wholesale.warning.${code}` : null);

/** The back end's warnings about wholesale tiers. If several products have the same warning, it is shown once. */
export function WarningList({ warnings }: { warnings: WholesaleWarning[] }) {
  const t = useT();
  const { color } = useUi();
  if (warnings.length === 0) return null;
  // Duplicates are found by the finished text, not by the code, which also makes each line unique
  // as a key. An unknown code with an empty message shows the code itself.
  const lines = warnings.map(({ code, min_qty, message }) => {
    const key = warningKey(code);
    return key ? t(key, { qty: min_qty ?? '' }) : message || code;
  });
  return (
    <View style={styles.list}>
      {[...new Set(lines)].map((line) => (
        <View key={line} style={styles.line}>
          <Icon name="alert-triangle" size={15} color={color.warning} />
          <Txt v="small" color={color.warning} style={styles.text}>
            {line}
          </Txt>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
  text: { flex: 1 },
});

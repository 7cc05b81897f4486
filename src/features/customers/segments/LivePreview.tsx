/*
 * Counts the customers that match the conditions in the editor while the user is still changing
 * them. The conditions become rules, the rules become a text, and the query runs once this text
 * has stayed the same for 500 ms. While the editor is closed, the text still changes or the
 * conditions are faulty, the query gets null and sends nothing.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { groupedThousands } from '@/lib/numbers/money';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/customers/segments';
import { useSegmentPreviewQuery } from './api';
import { buildRules, type SegmentCondition } from './rules';

/**
 * The sample is cut here, so the box stays small even if the response holds more customers.
 */
const SAMPLE_SIZE = 5;

/** Shows how many customers match the conditions, and a few of these customers. */
export function LivePreview({ conditions, open }: { conditions: SegmentCondition[]; open: boolean }) {
  const t = useT();
  const { color } = useUi();
  const result = buildRules(conditions);
  // A text is compared by its content, so a render that builds an equal rules object does not
  // start the wait again. Faulty conditions give null.
  const rulesText = 'rules' in result ? JSON.stringify(result.rules) : null;
  // After a change from A to B, the delayed value is still A, so this is false until B has lasted
  // 500 ms. The spinner already shows during this wait.
  const isSettled = useDebouncedValue(rulesText, 500) === rulesText;
  // While the preview loads, show no number, because the previous number belongs to other conditions.
  const { data, error, isFetching } = useSegmentPreviewQuery(open && isSettled && 'rules' in result ? result.rules : null);
  // After an error, the sample is empty even if `data` still holds an earlier result, so customers
  // never appear below an error message.
  const sample = (!error && data?.sample.slice(0, SAMPLE_SIZE)) || [];

  return (
    <Inset tone="primary" style={styles.box}>
      <View style={styles.line}>
        <Icon name="users" size={16} color={color.accent} />
        <Txt v="small" style={styles.wide}>
          {t('segments.previewTitle')}
        </Txt>
        {(!isSettled || isFetching) && <ActivityIndicator size={16} color={color.accent} aria-label={t('segments.counting')} />}
      </View>
      {error ? (
        <Txt v="smallBold" color={color.danger}>
          {error.message || t('segments.previewFailed')}
        </Txt>
      ) : (
        <Txt v="heading" accessibilityLiveRegion="polite">
          {data ? t('segments.previewCount', { count: groupedThousands(data.count) }) : '—'}
        </Txt>
      )}
      {sample.length > 0 && <Txt v="smallBold">{t('segments.sample')}</Txt>}
      {sample.map(({ id, fullname, phone_masked }) => (
        <View key={id} style={styles.line}>
          <Txt v="small" color={color.text} numberOfLines={1} style={styles.wide}>
            {fullname || `#${id}`}
          </Txt>
          <Txt v="small">{phone_masked || '-'}</Txt>
        </View>
      ))}
    </Inset>
  );
}

const styles = StyleSheet.create({
  box: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wide: { flex: 1 },
});

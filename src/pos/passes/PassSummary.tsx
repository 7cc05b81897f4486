/*
 * Draws the name, status pill and one line of facts for a pass, taking its wording and tone from
 * the helpers in `passTexts`.
 */
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Txt } from '@/kit/Txt';
import { verbatim } from '@/pos/language/current';
import type { CustomerPass } from './passRules';
import { passFacts, passStatusLabel, passStatusTone } from './passTexts';
import { usePassTexts } from './usePassTexts';

/**
 * If `passFacts` finds nothing to say, a single space is rendered instead, so the second line
 * keeps its height and blocks stay aligned.
 */
export function PassSummary({ pass, name }: { pass: CustomerPass; name: string }) {
  const { t, formatDate } = usePassTexts();
  return (
    <View>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.name}>
          {verbatim(name)}
        </Txt>
        <StatusPill tone={passStatusTone(pass.status)} label={t(passStatusLabel(pass.status))} />
      </View>
      <Txt v="small">{passFacts(pass, t, formatDate) || ' '}</Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 2 },
  name: { flex: 1 },
});

/*
 * Shows whether the second factor is on and offers the actions that fit. When it is off, the one
 * button starts the enrollment; when it is on, the card shows the date, the remaining recovery
 * codes and the buttons to replace them or switch the factor off. Every action goes through
 * `flow`, which also knows whether the latest codes were never seen.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { StatusChip } from '@/ui/bento/StatusChip';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/settings/security';
import { useShopTime } from '@/ui/hooks/useShopTime';
import type { SecurityOverview } from './api';
import type { TwoFactorFlow } from './useTwoFactor';

/**
 * The comparison is strict: 2 codes left count as few, 3 do not.
 */
const FEW_CODES = 3;

type Props = { title: string; state: SecurityOverview['two_factor']; flow: TwoFactorFlow };

export function TwoFactorCard({ title, state, flow }: Props) {
  const t = useT();
  const { color } = useUi();
  const dayOf = useShopTime({ withTime: false });
  // A missing count becomes 0 and therefore shows the warning.
  const count = state.recovery_codes_remaining ?? 0;
  const isLow = flow.codesUnseen || count < FEW_CODES;
  // With 2 codes left, the text is the count, a space and the hint about few codes. With 10 it is
  // the count alone.
  const codesLeft = t('twoFactor.codesLeft', { count }) + (isLow ? ` ${t('twoFactor.codesLow')}` : '');
  // `codesUnseen` replaces the count altogether, because a number of codes that the user never saw
  // would mislead. A lock adds a chip and disables switching on, but the two buttons of an active
  // second factor do not depend on it.
  return (
    <SectionCard title={title} subtitle={t('twoFactor.subtitle')}>
      <View style={styles.row}>
        <StatusChip label={t(state.enabled ? 'twoFactor.on' : 'twoFactor.off')} tone={state.enabled ? 'success' : 'neutral'} />
        {!!state.locked && <StatusChip label={t('twoFactor.locked')} tone="danger" />}
      </View>
      {state.enabled ? (
        <>
          <View style={styles.lines}>
            <Txt v="small">{t('twoFactor.since', { when: dayOf(state.enabled_at) })}</Txt>
            <Txt v="small" color={isLow ? color.danger : undefined}>
              {flow.codesUnseen ? t('twoFactor.codesUnseen') : codesLeft}
            </Txt>
          </View>
          <View style={styles.row}>
            <Button
              variant="soft"
              label={t('twoFactor.regenerate')}
              onPress={() => flow.openManage('regenerate')}
              style={styles.grow}
            />
            <Button
              variant="danger"
              label={t('twoFactor.disable')}
              onPress={() => flow.openManage('disable')}
              style={styles.grow}
            />
          </View>
        </>
      ) : (
        <Button
          block
          label={t(flow.isStarting ? 'twoFactor.starting' : 'twoFactor.enable')}
          disabled={flow.isStarting || !!state.locked}
          onPress={flow.startEnroll}
        />
      )}
    </SectionCard>
  );
}

/**
 * `grow` lets the two buttons share the width of a row, and `wrap` moves one to the next line if
 * they do not fit.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  lines: { gap: 2 },
  grow: { flexGrow: 1 },
});

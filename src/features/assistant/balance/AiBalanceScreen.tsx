/*
 * Shows the AI saldo, the amounts for a top-up and the ledger, each from its own query. A tap on
 * an amount opens a sheet, and paying there passes the amount to `useTopup`, which reports back
 * through a banner and the flags for work in progress. The selected option is the only state kept
 * here, and the sheet receives it as its `option`.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { BentoTile, useBentoPalette } from '@/ui/bento/BentoTile';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { FeedbackBanner } from '@/ui/FeedbackBanner';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonHero } from '@/ui/skeleton/layouts';
import { Notice } from '@/ui/tiles/Notice';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { formatSaldo } from '../wallet';
import { type AiTopupOption, useAiWalletLedgerQuery, useAiWalletQuery, useTopupOptionsQuery } from './api';
import { LedgerCard } from './LedgerCard';
import { TopupCard } from './TopupCard';
import { TopupSheet } from './TopupSheet';
import { type TopupFeedback, useTopup } from './useTopup';

export function AiBalanceScreen() {
  const wallet = useAiWalletQuery();
  const options = useTopupOptionsQuery();
  const ledger = useAiWalletLedgerQuery();
  const { feedback, clearFeedback, checking, inProgress, buy } = useTopup();
  const [selected, setSelected] = useState<AiTopupOption>();

  // Removes the banner of the last top-up, so that its result is not taken for that of the new
  // choice.
  function choose(option: AiTopupOption) {
    clearFeedback();
    setSelected(option);
  }
  // `selected` keeps its value during this call, because the new state arrives only with the next
  // render. A quick second tap can therefore run this again with the same option, and `buy` has to
  // cope with that.
  function pay() {
    setSelected(undefined);
    if (selected) buy(selected.amount);
  }

  // While a payment is being checked, the frame does not show its refresh state, because the
  // banner already shows the progress. Pulling down reloads the top-up options as well, although
  // they do not count as refreshing. A wallet without a limit needs no top-up, so that card is
  // then left out.
  return (
    <DashboardFrame
      refreshing={(wallet.isRefetching || ledger.isRefetching) && !checking}
      onRefresh={() => Promise.all([wallet.refetch(), options.refetch(), ledger.refetch()])}
    >
      {feedback && (
        <FadeInContent>
          <Banner {...feedback} checking={checking} />
        </FadeInContent>
      )}
      <Balance query={wallet} />
      {!isOn(wallet.data?.unlimited) && <TopupCard query={options} inProgress={inProgress} onChoose={choose} />}
      <LedgerCard query={ledger} />
      <TopupSheet option={selected} disabled={inProgress !== undefined} onPay={pay} onClose={() => setSelected(undefined)} />
    </DashboardFrame>
  );
}

/**
 * Results go to `FeedbackBanner`. An `info` message can still change, so it sits in a polite live
 * region, which lets a screen reader announce it without interrupting. During a check, a spinner
 * replaces the icon.
 */
function Banner({ tone, message, checking }: TopupFeedback & { checking: boolean }) {
  const theme = useTheme();
  if (tone !== 'info') return <FeedbackBanner feedback={{ tone, message }} />;
  return (
    <Notice tone="info" icon={checking ? undefined : 'info'}>
      <View accessibilityLiveRegion="polite" style={styles.waiting}>
        {checking && <ActivityIndicator size="small" color={theme.info} accessibilityLabel={message} />}
        <Txt v="smallBold" style={styles.wide}>
          {message}
        </Txt>
      </View>
    </Notice>
  );
}

/**
 * Existing data takes priority over an error: if a reload fails while an earlier balance is there,
 * the balance stays visible. The skeleton shows only while there is neither data nor an error.
 */
function Balance({ query: { data, error, refetch } }: { query: ReturnType<typeof useAiWalletQuery> }) {
  const { fg, muted, chip } = useBentoPalette('accent');
  if (!data && !error) return <SkeletonHero />;
  if (!data)
    return (
      <SectionCard title="Balance">
        <ErrorState title="Couldn't load your balance" description={error?.message} retryLabel="Retry" onRetry={refetch} />
      </SectionCard>
    );
  const unlimited = isOn(data.unlimited);
  const balancePart = (label: string, amount?: number) => (
    <View style={styles.wide}>
      <Txt v="small" color={muted}>
        {label}
      </Txt>
      <Txt v="heading" color={fg}>
        {formatSaldo(amount)}
      </Txt>
    </View>
  );
  // Without a limit, the tile shows a word in place of the amount and hides the two parts, the
  // plan grant and the purchased saldo.
  return (
    <BentoTile
      tone="accent"
      icon="credit-card"
      label="Available to spend"
      value={unlimited ? 'Unlimited' : formatSaldo(data.available)}
    >
      <Txt v="small" color={muted}>
        Prepaid saldo for AI Chat. Your plan includes a monthly allowance; top up to keep chatting once it runs out.
      </Txt>
      {!unlimited && (
        <View style={styles.pots}>
          {balancePart('Plan grant left', data.grant_remaining)}
          <View style={{ width: 1, backgroundColor: chip }} />
          {balancePart('Purchased saldo', data.topup_balance)}
        </View>
      )}
    </BentoTile>
  );
}

const styles = StyleSheet.create({
  waiting: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wide: { flex: 1 },
  pots: { flexDirection: 'row', gap: 14, marginTop: 8 },
});

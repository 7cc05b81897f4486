import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { formatSaldo } from '../wallet';
import type { AiTopupOption, useTopupOptionsQuery } from './api';

type ChoiceProps = { inProgress?: number; onChoose: (option: AiTopupOption) => void };

export function TopupCard({
  query: { data, error, refetch },
  ...choiceProps
}: ChoiceProps & { query: ReturnType<typeof useTopupOptionsQuery> }) {
  return (
    <SectionCard
      title="Top up saldo"
      subtitle="Payment opens in a secure Midtrans page. Saldo is added automatically once payment is confirmed."
    >
      {!data && error ? (
        <ErrorState title="Couldn't load top up options" retryLabel="Retry" onRetry={refetch} />
      ) : (
        <View style={styles.grid}>
          {data?.map((option) => <OptionTile key={option.amount} option={option} {...choiceProps} />) ??
            [1, 2, 3, 4].map((tile) => <Skeleton key={tile} width="45%" height={76} radius={16} style={styles.tile} />)}
        </View>
      )}
    </SectionCard>
  );
}

function OptionTile({ option, inProgress, onChoose }: ChoiceProps & { option: AiTopupOption }) {
  const { color, radius } = useUi();
  const { amount, bonus } = option;
  const isBusy = inProgress !== undefined;
  const isThis = inProgress === amount;
  return (
    <Tap
      accessibilityLabel={`Top up ${formatSaldo(amount)}`}
      disabled={isBusy}
      onPress={() => onChoose(option)}
      style={[
        styles.tile,
        { borderRadius: radius.inner, backgroundColor: isThis ? color.primarySoft : color.subtle },
        isBusy && !isThis && styles.waiting,
      ]}
    >
      <View style={styles.line}>
        <Txt v="heading">{formatSaldo(amount)}</Txt>
        {isThis && <ActivityIndicator size="small" color={color.accent} />}
      </View>
      <View style={styles.line}>
        {bonus > 0 && <Icon name="gift" size={13} color={color.success} />}
        <Txt v="small" color={bonus > 0 ? color.success : undefined} style={styles.bonus}>
          {bonus > 0 ? `+${formatSaldo(bonus)} bonus` : 'No bonus'}
        </Txt>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tile: { minWidth: '45%', flexGrow: 1, flexBasis: 0, minHeight: 76, justifyContent: 'center', gap: 2, padding: 10 },
  bonus: { fontSize: 11.5 },
  waiting: { opacity: 0.55 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});

import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/orders/sales';
import type { SaleRecord } from '../records';
import { useStageLabel } from '../StageChip';
import { getOrderStage, type OrderStage } from '../stages';

const STEPS: OrderStage[] = ['waiting', 'paid', 'shipping', 'done'];

/** Shows the stages of an order, and marks the stages so far. For a cancelled or expired order, shows only a notice. */
export function ProgressLine({ sale }: { sale: SaleRecord }) {
  const t = useT();
  const stageLabel = useStageLabel();
  const { color, face } = useUi();
  const stage = getOrderStage(sale.status);
  if (stage === 'cancelled' || stage === 'expired')
    return (
      <Notice tone="danger" icon={stage === 'expired' ? 'clock' : 'x-circle'}>
        <Txt v="bodyBold" color={color.danger}>
          {t(stage === 'expired' ? 'sales.expired' : 'sales.cancelled')}
        </Txt>
      </Notice>
    );

  const current = Math.max(0, STEPS.indexOf(stage));
  const fill = (step: number) => ({ backgroundColor: step <= current ? color.primary : color.track });
  return (
    <View style={styles.steps}>
      {STEPS.map((step, i) => (
        <View key={step} style={styles.step}>
          <View style={styles.track}>
            <View style={[styles.connector, i > 0 && fill(i)]} />
            <View style={[styles.dot, fill(i), i === current && [styles.current, { borderColor: color.primarySoft }]]}>
              {i < current && <Icon name="check" size={10} color={color.onPrimary} />}
            </View>
            <View style={[styles.connector, i < STEPS.length - 1 && fill(i + 1)]} />
          </View>
          <Txt
            v="tiny"
            numberOfLines={2}
            color={i <= current ? color.text : color.muted}
            style={[styles.label, i === current && face.bold]}
          >
            {stageLabel(step, sale)}
          </Txt>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', paddingVertical: 6 },
  step: { flex: 1, gap: 4 },
  track: { flexDirection: 'row', alignItems: 'center', height: 22 },
  connector: { flex: 1, height: 2 },
  dot: { width: 16, height: 16, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  current: { width: 22, height: 22, borderWidth: 4 },
  label: { textAlign: 'center' },
});

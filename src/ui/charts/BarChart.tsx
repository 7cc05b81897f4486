import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { compactNumber } from '@/lib/numbers/number';
import { useBarLooks } from './useBarLooks';

export type ChartValue = { label: string; value: number };

type Props = {
  data: readonly ChartValue[];
  formatValue?: (value: number) => string;
  height?: number;
};

/** The room above the highest bar, for its figure. */
const HEADROOM = 18;

/** Vertical bars with labels below. The highest bar has its own colour and, unless there are many bars, shows its figure. */
export function BarChart({ data, formatValue = compactNumber, height = 132 }: Props) {
  const { color } = useUi();
  const barStyles = useBarLooks();
  const highestValue = Math.max(1, ...data.map(({ value }) => value));
  const highestIndex = data.reduce((best, { value }, i) => (value > data[best].value ? i : best), 0);
  const hasManyBars = data.length > 12;
  const labelStep = data.length > 14 ? Math.ceil(data.length / 6) : 1;
  const columns = [styles.columns, { gap: hasManyBars ? 2 : 6 }];
  return (
    <View>
      <Txt v="small" color={color.faint} style={styles.tiny}>
        {formatValue(highestValue)}
      </Txt>
      <View style={[styles.area, columns, { height, borderColor: color.divider }]}>
        {data.map(({ value }, i) => {
          const isHighlighted = i === highestIndex && value > 0;
          return (
            <View key={i} style={styles.column}>
              {isHighlighted && !hasManyBars && (
                <View style={styles.figure}>
                  <Txt v="smallBold" color={color.accent} numberOfLines={1} style={[styles.tiny, styles.centred]}>
                    {formatValue(value)}
                  </Txt>
                </View>
              )}
              <View
                style={[
                  isHighlighted ? barStyles.first : barStyles.other,
                  {
                    width: '100%',
                    height: Math.max(4, Math.round((value / highestValue) * (height - HEADROOM))),
                    borderRadius: hasManyBars ? 3 : 8,
                  },
                ]}
              />
            </View>
          );
        })}
      </View>
      <View style={[styles.labels, columns]}>
        {data.map(({ label }, i) => (
          <View key={i} style={styles.column}>
            {i % labelStep === 0 && (
              <View style={labelStep > 1 && styles.wideLabel}>
                <Txt
                  v="small"
                  color={i === highestIndex ? color.text : color.faint}
                  numberOfLines={1}
                  style={[styles.tiny, styles.centred]}
                >
                  {label}
                </Txt>
              </View>
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tiny: { fontSize: 11, lineHeight: 15 },
  centred: { textAlign: 'center' },
  area: { borderTopWidth: StyleSheet.hairlineWidth, borderBottomWidth: StyleSheet.hairlineWidth },
  columns: { flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  figure: { width: 72 },
  labels: { marginTop: 6 },
  // If only some columns have labels, a label extends over the columns next to it.
  wideLabel: { width: 48 },
});

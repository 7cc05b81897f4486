import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { pillColors } from '@/kit/tones';
import { laidOver } from '@/lib/look/colour';
import { type FnbTable, hasOpenBills } from '@/pos/bills/billModel';
import { billTotalOf, isOccupied, seatsOf, tableLabel, tableStatus } from '@/pos/bills/floor';
import { useBillTexts } from '@/pos/bills/useBillTexts';
import { verbatim } from '@/pos/language/current';

type Props = { table: FnbTable; elapsedMinutes: number; onPress: (table: FnbTable) => void };

export const TableTile = memo(function TableTile({ table, elapsedMinutes, onPress }: Props) {
  const ui = useUi();
  const { color } = ui;
  const { t, say, money, nameOf } = useBillTexts();
  const occupied = isOccupied(table);
  const status = tableStatus(table);
  const tone = pillColors(ui, status.tone).fg;
  return (
    <Card
      onPress={() => onPress(table)}
      accessibilityLabel={nameOf(table)}
      style={[styles.tile, occupied && { backgroundColor: laidOver(color.surface, color.warningSoft) }]}
    >
      <View style={styles.apart}>
        <Txt v="label">Table</Txt>
        <View style={[styles.dot, { backgroundColor: tone }]} />
      </View>
      <Txt v="display" numberOfLines={1} adjustsFontSizeToFit>
        {verbatim(tableLabel(table))}
      </Txt>
      <Txt v="small" numberOfLines={1}>
        {verbatim(table.area) || 'No area'}
      </Txt>
      <View style={styles.apart}>
        <Txt v="small">{`${seatsOf(table)} ${t('pax')}`}</Txt>
        {occupied && (
          <View style={styles.clock}>
            <Icon name="clock" size={12} color={tone} />
            <Txt v="small" color={tone}>
              {say('{m} min', { m: elapsedMinutes })}
            </Txt>
          </View>
        )}
      </View>
      <Txt v="bodyBold" numberOfLines={1} color={hasOpenBills(table) ? undefined : tone} style={styles.foot}>
        {hasOpenBills(table) ? money(billTotalOf(table)) : status.label}
      </Txt>
    </Card>
  );
});

const styles = StyleSheet.create({
  tile: { padding: 14 },
  apart: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  dot: { width: 10, height: 10, borderRadius: 5 },
  clock: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  foot: { marginTop: 8 },
});

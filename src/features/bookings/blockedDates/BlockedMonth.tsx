import { Pressable, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Card } from '@/kit/Card';
import { Chip } from '@/kit/Chip';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { MonthBar, MonthGrid } from '@/ui/MonthGrid';
import '@/texts/bookings/blockedDates';
import { type Block, dayLabel, isMarked } from './blocks';

type Props = {
  blocks: Block[];
  month: string;
  today: string;
  selected?: string;
  onMonth: (month: string) => void;
  onSelect: (day: string | undefined) => void;
};

export function BlockedMonth({ blocks, month, today, selected, onMonth, onSelect }: Props) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const dot = (isShown = true) => <View style={[styles.dot, isShown && { backgroundColor: color.danger }]} />;
  return (
    <Card style={styles.card}>
      <MonthBar
        month={month}
        caption={selected ? t('blockedDates.showingOn', { day: dayLabel(selected, locale) }) : t('blockedDates.tapADay')}
        onChange={onMonth}
      />
      <MonthGrid month={month}>
        {({ day, number }) => {
          const isBlocked = isMarked(blocks, day);
          const isSelected = day === selected;
          const backgroundColor = isSelected ? color.dangerSoft : day === today ? color.primarySoft : undefined;
          return (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={joinWithDots(dayLabel(day, locale), isBlocked && t('blockedDates.blocked'))}
              accessibilityState={{ selected: isSelected }}
              onPress={() => onSelect(isSelected ? undefined : day)}
              style={[styles.day, { backgroundColor }]}
            >
              <Txt v="smallBold" color={isSelected ? color.danger : color.text}>
                {number}
              </Txt>
              {dot(isBlocked)}
            </Pressable>
          );
        }}
      </MonthGrid>
      <View style={styles.foot}>
        {dot()}
        <Txt v="small" style={styles.legend}>
          {t('blockedDates.blocked')}
        </Txt>
        {!!selected && <Chip label={t('blockedDates.clear')} onPress={() => onSelect(undefined)} />}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  day: { minHeight: 42, alignItems: 'center', justifyContent: 'center', gap: 2, borderRadius: 12 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  legend: { flex: 1 },
});

import { useCallback, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { onPrimary } from '@/lib/look/colour';
import { clamp } from '@/lib/numbers/number';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { useMoney } from '@/pos/data/shopFacts';
import { useMeasuredWidth } from '@/pos/kit/useMeasuredWidth';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { type MemberLevel, progressTo } from './records';

const GAP = 10;
/** In a browser, React Native does not report the end of a swipe. The row has stopped if it has not moved for this time. */
const SWIPE_END_MS = 150;

/** `selected` is an index, or -1 if no level is selected. */
type Props = { levels: MemberLevel[]; selected: number; onSelect: (index: number) => void };

/** The levels as a row of cards. A level is selected by swiping to its card or tapping it. */
export function LevelRow({ levels, selected, onSelect }: Props) {
  const { width, onLayout } = useMeasuredWidth();
  const cardWidth = Math.round(width * 0.8);
  const step = cardWidth + GAP;
  const row = useRef<ScrollView>(null);
  const swipeEndTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const scrollToSelected = useCallback(() => row.current?.scrollTo({ x: Math.max(0, selected) * step }), [selected, step]);
  useEffect(() => {
    scrollToSelected();
    return () => clearTimeout(swipeEndTimer.current);
  }, [scrollToSelected]);

  function handleScroll(x: number) {
    clearTimeout(swipeEndTimer.current);
    swipeEndTimer.current = setTimeout(() => onSelect(clamp(Math.round(x / step), 0, levels.length - 1)), SWIPE_END_MS);
  }

  return (
    <View onLayout={onLayout}>
      <ScrollView
        ref={row}
        horizontal
        snapToInterval={step}
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => handleScroll(nativeEvent.contentOffset.x)}
        onContentSizeChange={scrollToSelected}
        contentContainerStyle={{ gap: GAP, paddingHorizontal: (width - cardWidth) / 2 }}
      >
        {levels.map((level, i) => (
          <LevelCard key={level.id} level={level} width={cardWidth} selected={i === selected} onPress={() => onSelect(i)} />
        ))}
      </ScrollView>
    </View>
  );
}

function LevelCard({
  level,
  width,
  selected,
  onPress,
}: {
  level: MemberLevel;
  width: number;
  selected: boolean;
  onPress: () => void;
}) {
  const { color, radius } = useUi();
  const t = useTranslate();
  const money = useMoney();
  const backgroundColor = level.color || color.primary;
  const textColor = onPrimary(backgroundColor);
  return (
    <Tap
      accessibilityLabel={verbatim(level.membership_name)}
      accessibilityState={{ selected }}
      onPress={onPress}
      style={[styles.level, { width, backgroundColor, borderRadius: radius.card }]}
    >
      <View style={styles.stars}>
        {Array.from({ length: Number(level.grade) || 0 }, (_, star) => (
          <Icon key={star} name="star" size={24} color={textColor} />
        ))}
      </View>
      <Txt v="display" color={textColor} numberOfLines={1}>
        {verbatim(level.membership_name)}
      </Txt>
      <Txt color={textColor} style={styles.centred}>{`${t('Minimum Transaction:')} ${money(level.minimum_transaction)}`}</Txt>
    </Tap>
  );
}

/** Shows how much the shopper has spent, and how much is missing for the next level. */
export function OwnLevel({ level, next, spent }: { level: MemberLevel; next?: MemberLevel; spent: number }) {
  const { color } = useUi();
  const t = useTranslate();
  const money = useMoney();
  const { percent, remaining } = progressTo(next, spent);
  return (
    <Card style={styles.own}>
      <Txt>
        {`${t('Total Transaction:')} `}
        <Txt v="bodyBold">{money(spent)}</Txt>
      </Txt>
      <View
        accessibilityRole="progressbar"
        accessibilityLabel={verbatim((next ?? level).membership_name)}
        aria-valuenow={Math.round(percent)}
        style={[styles.track, { backgroundColor: color.subtle }]}
      >
        <View style={[styles.fill, { width: `${percent}%`, backgroundColor: level.color || color.primary }]} />
      </View>
      <Txt v="bodyBold">{formatTemplate(t('{amount} remaining'), { amount: money(remaining) })}</Txt>
    </Card>
  );
}

const styles = StyleSheet.create({
  level: { height: 200, padding: 20, alignItems: 'center', justifyContent: 'center', gap: 6 },
  stars: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 4, marginBottom: 8 },
  centred: { textAlign: 'center' },
  own: { alignItems: 'center', gap: 8 },
  track: { width: '90%', maxWidth: 400, height: 8, borderRadius: 4, overflow: 'hidden' },
  fill: { height: '100%' },
});

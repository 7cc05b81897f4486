import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { SlipGuard } from '@/kit/SlipGuard';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import type { PillTone } from '@/kit/tones';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { isClosedItem, itemTitle, type KitchenTicketItem, modifierLines, nextItemStatus } from './ticketModel';
import { CookNote, Quantity, Tag } from './ticketParts';

type StatusLook = { label: string; tone?: PillTone; icon: string };
const STATUS_LOOKS: Partial<Record<string, StatusLook>> = {
  PREPARING: { label: 'Preparing', tone: 'warning', icon: 'loader' },
  READY: { label: 'Ready', tone: 'success', icon: 'check-circle' },
  SERVED: { label: 'Served', tone: 'neutral', icon: 'check' },
  CANCELED: { label: 'Canceled', icon: 'x-circle' },
  VOID: { label: 'Void', icon: 'x-circle' },
};
const NEW_LOOK: StatusLook = { label: 'New', tone: 'neutral', icon: 'circle' };

type Props = {
  item: KitchenTicketItem;
  /** Called after a tap. Omit this if the status of the dish cannot be changed here. */
  onStep?: (item: KitchenTicketItem) => void;
};

/** One dish of a ticket. A tap moves it to its next status. */
export const TicketItemRow = memo(function TicketItemRow({ item, onStep }: Props) {
  const { color, radius } = useUi();
  const t = useTranslate();
  const { label, tone, icon } = STATUS_LOOKS[item.status] ?? NEW_LOOK;
  const closed = isClosedItem(item);
  const done = closed || item.status === 'READY' || item.status === 'SERVED';
  return (
    <Tap
      onPress={() => onStep?.(item)}
      disabled={!onStep || !nextItemStatus(item.status)}
      accessibilityLabel={`${item.name} ${t(label)}`}
      style={[styles.row, { backgroundColor: done ? color.subtle : color.page, borderRadius: radius.inner }]}
    >
      <View style={styles.dish}>
        <Quantity qty={item.qty} faint={closed} />
        <View style={styles.texts}>
          <Txt v="bodyBold" color={done ? color.muted : undefined} style={closed && styles.struck}>
            {verbatim(itemTitle(item))}
          </Txt>
          {modifierLines(item).map((line, index) => (
            <Txt key={index} v="small">
              {line}
            </Txt>
          ))}
        </View>
        <Tag icon={icon} label={label} tone={tone ?? { bg: color.subtle, fg: color.faint }} />
      </View>
      {!!item.notes && <CookNote note={item.notes} />}
      {item.status !== 'NEW' && <SlipGuard key={item.status} />}
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: { justifyContent: 'center', gap: 6, minHeight: 48, padding: 8 },
  dish: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, minWidth: 0, gap: 3 },
  struck: { textDecorationLine: 'line-through' },
});

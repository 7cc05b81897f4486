import { memo, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { flashSaleLimit } from '@/pos/cart/lines';
import type { PosCartLine } from '@/pos/cart/types';
import { PriceRuleBadge } from '@/pos/catalog/PriceRuleBadge';
import { TextHelper } from '@/pos/data/helpers';
import { anyLinePicture } from '@/pos/data/lineTexts';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';
import { getCartLineAddonAmount, getCartLinePriceDisplay, getCartLineTotal } from '@/pos/goods/prices';
import { buildSellerIndex, lineSellerName } from '@/pos/goods/sellers';
import { AppImage } from '@/pos/kit/AppImage';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { useIsMultivendor } from '../useIsMultivendor';
import { NoteInput, PassStrip, Stepper, SyncState } from './CartItemControls';
import { lineDetails, type RowOptions } from './cartItemTexts';
import { WholesaleTierNote } from './WholesaleTierNote';

type Props = RowOptions & {
  line: PosCartLine;
  initialNote?: string;
  /** The label of the button that opens the list of the customer's passes. */
  usePassLabel?: string;
  pickedPassName?: string;
  /** The amount that the picked pass pays for this line. */
  coveredAmount?: number;
  isFirst?: boolean;
  onChangeQty: (key: string, delta: number) => void;
  onRemove: (key: string) => void;
  onRetry: (key: string) => void;
  onNoteChange: (key: string, text: string) => void;
  onUsePass?: (key: string) => void;
  onLimit?: (message: string) => void;
};

function useLineSellerName(line: PosCartLine): string {
  const multivendor = useIsMultivendor();
  return usePosCatalogStore(({ products }) => (multivendor ? lineSellerName(line, buildSellerIndex(products)) : ''));
}

const SHOWN_FIELDS = [
  ...['_key', 'qty', '_sync_status', '_sync_error', 'unit_price', 'price_rule', 'price_tier', 'next_tier', 'addon_data'],
  ...['products', 'product_variants', 'product_varian_id', 'booking_date', 'booking_session_id', 'booking_sessions'],
  ...['is_flash_sale', 'pass_start_date', 'pass_holder_label'],
] as (keyof PosCartLine)[];

/** A sync may replace a line without a visible change. This comparison then prevents a re-render. */
export function areRowPropsEqual(previous: Props, next: Props): boolean {
  const propNames = Object.keys({ ...previous, ...next }) as (keyof Props)[];
  if (propNames.some((name) => name !== 'line' && name !== 'initialNote' && previous[name] !== next[name])) return false;
  const [before, now] = [previous.line, next.line];
  const readsServerQty = now._sync_status === 'FAILED' || now.price_tier || now.next_tier;
  const hasNewServerQty = readsServerQty && before._server_qty !== now._server_qty;
  return SHOWN_FIELDS.every((field) => before[field] === now[field]) && !hasNewServerQty;
}

export const CartItem = memo(function CartItem(props: Props) {
  const { line, currency, isPass, initialNote, usePassLabel, pickedPassName, coveredAmount } = props;
  const { onChangeQty, onRemove, onLimit } = props;
  const { color, tabular } = useUi();
  const t = useTranslate();
  const [note, setNote] = useState({ open: !!initialNote, focus: false });
  // Keep the typed note here, because its text field can be hidden and shown again.
  const [noteText, setNoteText] = useState(initialNote ?? '');
  const details = lineDetails(line, useLineSellerName(line), props, t);

  const key = line._key;
  const qty = Number(line.qty) || 0;
  const { unitPrice, originalPrice, priceRule, isMarkup } = getCartLinePriceDisplay(line);
  const addonAmount = getCartLineAddonAmount(line);
  const total = money(currency, getCartLineTotal(line));
  const isCovered = !!pickedPassName && coveredAmount !== undefined;
  const picture = anyLinePicture(line);

  const limit = flashSaleLimit(line);
  const isFull = !!limit && qty >= limit;
  // Use `isFull` instead of `qty`, so that the plus button does not re-render whenever `qty` changes.
  const increment = useCallback(() => {
    if (isFull) onLimit?.(`${t('Max flash sale qty:')} ${limit}`);
    else onChangeQty(key, 1);
  }, [isFull, limit, key, onChangeQty, onLimit, t]);
  const decrement = useCallback(() => onChangeQty(key, -1), [key, onChangeQty]);
  const remove = useCallback(() => onRemove(key), [key, onRemove]);

  return (
    <View style={[styles.item, !props.isFirst && [styles.divided, { borderTopColor: color.divider }]]}>
      <View style={styles.top}>
        <LinePicture uri={picture} />
        <View style={styles.texts}>
          <View style={styles.top}>
            <Name v="bodyBold" numberOfLines={2} style={styles.texts}>
              {verbatim(TextHelper.trimText(line.products?.product_name || '-', 60))}
            </Name>
            <View style={styles.totals}>
              <Txt v="bodyBold" style={tabular}>
                {isCovered ? money(currency, coveredAmount) : total}
              </Txt>
              {isCovered && (
                <Txt v="tiny" style={styles.struck}>
                  {total}
                </Txt>
              )}
            </View>
          </View>
          <Txt v="small" style={tabular}>
            {`${qty} × ${money(currency, unitPrice + addonAmount)}`}
            {originalPrice !== null && '  '}
            {originalPrice !== null && (
              <Txt v="tiny" style={styles.struck}>
                {money(currency, originalPrice + addonAmount)}
              </Txt>
            )}
          </Txt>
          {details.map((detail) => (
            <Txt key={detail} v="tiny" numberOfLines={2}>
              {detail}
            </Txt>
          ))}
          {priceRule && <PriceRuleBadge priceRule={priceRule} isMarkup={isMarkup} size="xs" />}
          <WholesaleTierNote line={line} addonAmount={addonAmount} currency={currency} size="xs" />
        </View>
      </View>
      <SyncState status={line._sync_status} error={line._sync_error} onRetry={() => props.onRetry(key)} />
      {!!usePassLabel && (
        <PassStrip label={usePassLabel} picked={verbatim(pickedPassName)} onPress={() => props.onUsePass?.(key)} />
      )}
      <View style={styles.actions}>
        <NoteToggle open={note.open} onChange={setNote} />
        <Stepper
          qty={qty}
          fixedOne={!!(isPass || pickedPassName) && qty <= 1}
          onIncrement={increment}
          onDecrement={decrement}
          onRemove={remove}
        />
      </View>
      {note.open && (
        <NoteInput
          value={noteText}
          autoFocus={note.focus}
          onChangeText={(text) => {
            setNoteText(text);
            props.onNoteChange(key, text);
          }}
        />
      )}
    </View>
  );
}, areRowPropsEqual);

const Name = memo(Txt);

const LinePicture = memo(function LinePicture({ uri }: { uri?: string | null }) {
  const { color, radius } = useUi();
  return (
    <View style={[styles.picture, { borderRadius: radius.icon, backgroundColor: color.subtle }]}>
      {uri ? (
        <AppImage source={{ uri }} displayWidth={48} alt="" style={StyleSheet.absoluteFill} />
      ) : (
        <Icon name="image" size={18} color={color.faint} />
      )}
    </View>
  );
});

type NoteToggleProps = { open: boolean; onChange: (note: { open: boolean; focus: boolean }) => void };

const NoteToggle = memo(function NoteToggle({ open, onChange }: NoteToggleProps) {
  const { color } = useUi();
  return (
    <Tap
      accessibilityLabel="Add notes or special request"
      accessibilityState={{ expanded: open }}
      hitSlop={8}
      onPress={() => onChange({ open: !open, focus: !open })}
      style={styles.toggle}
    >
      <Icon name="edit-2" size={13} color={color.muted} />
      <Txt v="small">{open ? 'Hide note' : 'Add note'}</Txt>
    </Tap>
  );
});

const styles = StyleSheet.create({
  item: { gap: 4 },
  // The border is at the top. With a border at the bottom, the last line would be drawn again whenever a line is added.
  divided: { borderTopWidth: 1, paddingTop: 8 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  picture: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  texts: { flex: 1, minWidth: 0, gap: 1 },
  totals: { alignItems: 'flex-end' },
  struck: { textDecorationLine: 'line-through' },
  actions: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 6, height: 30 },
});

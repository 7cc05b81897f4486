import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Text } from '@/kit/Text';
import { CENTER_TEXT } from '@/kit/Txt';
import { selectPosCartItemCount, usePosCartStore } from '@/pos/cart/cartStore';
import { isSavedOrder } from '@/pos/cart/currentOrder';
import { useCurrency } from '@/pos/data/shopFacts';
import { useTranslate } from '@/pos/language/useTranslate';
import { totalText } from '../totals';

type Props = {
  label: string;
  /** The order's total, or null while a part of it is unknown. */
  total: number | null;
  isSubmitting: boolean;
  /** Set if the button starts the payment. Otherwise it opens the order, even an empty one. */
  isPayButton?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** The button "View order" or "Pay", with the number of pieces and the total. */
export function TotalButton({ label, total, isSubmitting, isPayButton, disabled, onPress }: Props) {
  const { color, face, k, radius, tabular } = useUi();
  const t = useTranslate();
  const pieces = usePosCartStore(selectPosCartItemCount);
  // A cart that has not been read yet may contain products, so do not show 0 pieces.
  const isUnknown =
    usePosCartStore(({ readFailed, loaded, session }) => readFailed || (!loaded && isSavedOrder(session))) && pieces === 0;
  const isWaiting = isSubmitting || isUnknown;
  const currency = useCurrency();
  // For an order without products, show 0 instead of `total`, which may still contain fees.
  const amount = totalText(currency, isUnknown ? null : pieces > 0 ? total : 0);
  const [fill, ink] =
    pieces === 0 ? [color.track, color.muted] : isPayButton ? [color.primary, color.onPrimary] : [color.ink, color.onInk];
  return (
    <Tap
      onPress={onPress}
      disabled={isPayButton && (disabled || isSubmitting || pieces === 0)}
      accessibilityLabel={`${t(label)} ${amount}`}
      accessibilityState={{ busy: isSubmitting }}
      style={[styles.button, { backgroundColor: fill, borderRadius: Math.max(radius.button, Math.min(20, radius.card)) }]}
    >
      <View style={[styles.pieces, { backgroundColor: isWaiting ? fill : ink, borderRadius: Math.min(16, radius.icon) }]}>
        {isWaiting ? (
          <ActivityIndicator color={ink} />
        ) : (
          <Text allowFontScaling={false} style={[CENTER_TEXT, face.bold, tabular, { fontSize: k(15), color: fill }]}>
            {pieces}
          </Text>
        )}
      </View>
      <Text numberOfLines={1} style={[styles.label, face.bold, { fontSize: k(16), color: ink }]}>
        {label}
      </Text>
      <Text style={[face.bold, tabular, { fontSize: k(20), color: ink }]}>{amount}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 60, paddingLeft: 14, paddingRight: 18 },
  pieces: { minWidth: 32, height: 32, paddingHorizontal: 6, justifyContent: 'center' },
  label: { flex: 1 },
});

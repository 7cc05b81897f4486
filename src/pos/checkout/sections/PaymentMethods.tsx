import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { type PosPaymentMethod, paymentCode } from '@/pos/data/payment';
import { useCurrency } from '@/pos/data/shopFacts';
import { AppImage } from '@/pos/kit/AppImage';
import { useTablet } from '@/pos/kit/useTablet';
import { PaymentListSkeleton } from '@/pos/styles/placeholders/CheckoutSkeletons';
import { sameId } from '../sameId';

type Props = {
  paymentList: PosPaymentMethod[];
  paymentId: PosPaymentMethod['id'] | null;
  paymentBank: string;
  isLoading: boolean;
  onSelectPayment: (method: PosPaymentMethod) => void;
  onOpenBank: () => void;
};

export const bankName = (code: string): string => code.toUpperCase();
const asksForBank = (method?: PosPaymentMethod) => paymentCode(method) === 'bank_transfer';

export const PaymentMethods = memo(function PaymentMethods({ paymentList, paymentId, paymentBank, ...props }: Props) {
  const { color, radius } = useUi();
  const currency = useCurrency();
  const width = !useTablet() && paymentList.length === 4 ? '50%' : '33.33%';
  if (props.isLoading) return <PaymentListSkeleton count={3} />;
  return (
    <>
      <View accessibilityRole="radiogroup" accessibilityLabel="select payment" style={styles.grid}>
        {paymentList.map((method) => {
          const { id, fee, mst_payments: kind } = method;
          const checked = sameId(id, paymentId);
          const fill = checked ? color.primarySoft : color.subtle;
          return (
            <View key={id} style={[styles.cell, { width }]}>
              <Tap
                accessibilityRole="radio"
                accessibilityLabel={kind?.payment_name || '-'}
                accessibilityState={{ checked }}
                onPress={() => props.onSelectPayment(method)}
                style={[
                  styles.tile,
                  { borderRadius: radius.inner, backgroundColor: fill, borderColor: checked ? color.primary : fill },
                ]}
              >
                <PaymentLogo
                  key={kind?.url}
                  url={kind?.url}
                  code={paymentCode(method)}
                  iconColor={checked ? color.accent : color.muted}
                />
                <Txt v="smallBold" numberOfLines={2} color={checked ? color.accent : undefined} style={styles.centred}>
                  {kind?.payment_name || '-'}
                </Txt>
                <Txt v="tiny" numberOfLines={1}>
                  {num(fee) ? `+${money(currency, fee)}` : 'No fee'}
                </Txt>
              </Tap>
            </View>
          );
        })}
      </View>
      {asksForBank(paymentList.find(({ id }) => sameId(id, paymentId))) && (
        <ListRow
          boxed={false}
          icon="home"
          title={bankName(paymentBank)}
          titleColor={color.accent}
          subtitle="Virtual Account"
          right={<Button size="sm" label="Bank" onPress={props.onOpenBank} />}
          style={styles.bank}
        />
      )}
    </>
  );
});

function iconOf(code: string): string {
  if (code.includes('cash')) return 'dollar-sign';
  if (code.includes('qr')) return 'qr-code-2';
  return /bank|va/.test(code) ? 'home' : 'credit-card';
}

type LogoProps = { url?: string | null; code?: string | null; bg?: string; iconColor?: string; radius?: number };

export const PaymentLogo = memo(function PaymentLogo({ url, code, bg, iconColor, radius = 10 }: LogoProps) {
  const [failed, setFailed] = useState(false);
  const uri = url?.trim();
  return (
    <View style={[styles.logo, { borderRadius: radius, backgroundColor: bg }]}>
      {uri && !failed ? (
        <AppImage
          source={{ uri }}
          alt="payment"
          resizeMode="contain"
          onError={() => setFailed(true)}
          style={StyleSheet.absoluteFill}
        />
      ) : (
        <Icon name={iconOf(code?.toLowerCase() ?? '')} size={20} color={iconColor} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -3 },
  cell: { padding: 3 },
  tile: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 2, paddingBottom: 4, borderWidth: 1.5 },
  centred: { textAlign: 'center' },
  logo: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  bank: { paddingVertical: 2 },
});

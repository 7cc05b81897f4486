import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { money } from '@/lib/numbers/money';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { getLineTierInfo } from '@/pos/goods/tierLadder';
import { useTranslate } from '@/pos/language/useTranslate';
import { C } from '@/pos/theme/mapping';

type Props = { line: Parameters<typeof getLineTierInfo>[0]; addonAmount?: number; currency?: string; size?: 'sm' | 'xs' };

export const WholesaleTierNote = memo(function WholesaleTierNote({ line, addonAmount = 0, currency = 'Rp', size = 'sm' }: Props) {
  const { k } = useUi();
  const t = useTranslate();
  const { tier, next } = getLineTierInfo(line);
  if (!tier && !next) return null;
  const say = (template: string, values: Record<string, unknown>) => formatTemplate(t(template), values);
  const fontSize = k(size === 'sm' ? 11 : 10);
  return (
    <View style={styles.note}>
      {tier && (
        <View style={[styles.pill, { backgroundColor: C('#DCFCE7', 'bg') }]}>
          <Txt v="smallBold" color={C('#166534', 'fg')} style={{ fontSize: fontSize - 1 }}>
            {say('Harga grosir mulai {qty}', { qty: tier.minQty ?? '' })}
          </Txt>
        </View>
      )}
      {next && (
        <Txt v="smallBold" color={C('#B45309', 'fg')} style={{ fontSize }}>
          {say('Tambah {qty} lagi, jadi {price}/pcs', { qty: next.qtyNeeded, price: money(currency, next.price + addonAmount) })}
          {!!next.savesPerUnit && ` (${say('hemat {amount}/pcs', { amount: money(currency, next.savesPerUnit) })})`}
        </Txt>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  note: { gap: 2, alignItems: 'flex-start' },
  pill: { borderRadius: 999, paddingHorizontal: 8, paddingVertical: 2 },
});

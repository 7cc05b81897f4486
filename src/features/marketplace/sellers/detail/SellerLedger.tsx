import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { formatCurrency, formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useShopTime } from '@/ui/hooks/useShopTime';
import '@/texts/marketplace/sellerDetail';
import { useSellerLedgerQuery } from '../api';
import { QueryCard } from '../QueryCard';
import type { SellerLedgerEntry } from '../records';

const useLedger = ({ id, page, limit }: { id?: number; page: number; limit: number }) => useSellerLedgerQuery(id, page, limit);

/** The movements of a seller's balance, the latest first. */
export function SellerLedger({ id }: { id: number }) {
  const t = useT();
  const { page, state, button } = useGrowingList(useLedger, '', { id }, 15);
  return (
    <QueryCard
      title={t('sellers.d.ledger')}
      query={{ data: page, error: state.error, isPending: state.isLoading, refetch: state.onRetry }}
      errorTitle={t('sellers.d.ledgerFailed')}
      empty={page?.rows.length === 0 && { icon: 'file-text', title: t('sellers.d.ledgerEmpty') }}
    >
      {({ rows }) => (
        <>
          {rows.map((entry, i) => (
            <Fragment key={entry.id}>
              {i > 0 && <Divider style={styles.rule} />}
              <Entry entry={entry} />
            </Fragment>
          ))}
          {button}
        </>
      )}
    </QueryCard>
  );
}

function Entry({ entry }: { entry: SellerLedgerEntry }) {
  const t = useT();
  const shopTime = useShopTime();
  const { color, tabular } = useUi();
  const amount = num(entry.amount);
  const type = entry.type ?? '-';
  return (
    <View style={styles.entry}>
      <View style={styles.words}>
        <Txt v="bodyBold">{t(`sellers.d.entry.${type}`) || type.replaceAll('_', ' ')}</Txt>
        <Txt v="small">{joinWithDots(shopTime(entry.created_at), !!entry.sales_id && `#${entry.sales_id}`)}</Txt>
        {!!entry.notes && (
          <Txt v="small" numberOfLines={2}>
            {entry.notes}
          </Txt>
        )}
        {isOn(entry.is_pending) && !!entry.available_at && (
          <Txt v="small" color={color.warning}>
            {t('r18.bal.availableOn', { date: shopTime(entry.available_at) })}
          </Txt>
        )}
      </View>
      <View style={styles.figures}>
        <Txt v="bodyBold" color={amount < 0 ? color.danger : color.success} style={tabular}>
          {(amount > 0 ? '+' : '') + formatIdr(amount)}
        </Txt>
        {entry.balance_after != null && (
          <Txt v="small" style={tabular}>
            {formatCurrency(entry.balance_after)}
          </Txt>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  rule: { marginVertical: 0 },
  entry: { flexDirection: 'row', gap: 12 },
  words: { flex: 1, gap: 2 },
  figures: { alignItems: 'flex-end', gap: 2 },
});

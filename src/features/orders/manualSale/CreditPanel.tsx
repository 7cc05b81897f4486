import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonText } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/orders/credit';
import '@/texts/orders/manualSale';
import type { useCreditAccountByCustomerQuery } from '../credit/api';

type Props = { accountQuery: ReturnType<typeof useCreditAccountByCustomerQuery>; total: number };

export function CreditPanel({ accountQuery: { data, isLoading, refetch }, total }: Props) {
  const t = useT();
  const { color } = useUi();
  if (isLoading) return <SkeletonText />;
  if (!data) return <RetryLine message={t('credit.sale.lookupFailed')} onRetry={refetch} />;

  const { account, graceDays } = data;
  const warning = (text: string, textColor = color.danger) => (
    <Txt v="small" color={textColor}>
      {text}
    </Txt>
  );
  if (!account) return <Inset>{warning(t('credit.error.noAccount'))}</Inset>;

  const [available, days] = [num(account.available_credit), num(account.overdue_days)];
  return (
    <Inset style={styles.panel}>
      <Txt v="smallBold">
        {t('credit.sale.accountLine', { limit: formatCurrency(account.credit_limit), available: formatCurrency(available) })}
      </Txt>
      <Txt v="small">{t('credit.sale.dueHint', { days: num(account.terms_days) })}</Txt>
      {account.status === 'BLOCKED' && warning(t('credit.error.blocked', { reason: account.blocked_reason || '-' }))}
      {days > graceDays && warning(t('credit.sale.overdueWarning', { days }), color.warning)}
      {total > available && warning(t('credit.sale.overLimit', { over: formatCurrency(total - available) }))}
    </Inset>
  );
}

const styles = StyleSheet.create({ panel: { gap: 4 } });

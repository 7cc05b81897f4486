import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { Txt } from '@/kit/Txt';
import { idParam } from '@/lib/links/routeParams';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatDay } from '@/lib/time/dates';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { ClosedPage } from '@/ui/ClosedPage';
import { type CrudAction, CrudActionSheet, CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import { CrudFab } from '@/ui/crud/PageActions';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { MoneyRow } from '@/ui/InfoRow';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/orders/credit';
import { Loaded } from '@/ui/crud/Loaded';
import { useCreditSettingsQuery, useReceivableQuery } from './api';
import { ChipLine, Deductions, InvoiceStatus } from './CreditLines';
import { InvoiceHistory } from './InvoiceHistory';
import { newPayment, RecordPaymentSheet } from './RecordPaymentSheet';
import type { CreditReceivable } from './records';
import { accountPath, cashiersMayPay, isLate } from './rules';
import { newWriteOff, WriteOffForm } from './WriteOffForm';

export function ReceivableScreen() {
  const t = useT();
  const id = idParam(useLocalSearchParams().id);
  return id === null ? <ClosedPage icon="file-text" title={t('credit.invoice.notFound')} /> : <Receivable key={id} id={id} />;
}

function Receivable({ id }: { id: number }) {
  const t = useT();
  const router = useRouter();
  const isCashier = useIsCashier();
  const query = useReceivableQuery(id);
  const settings = useCreditSettingsQuery();
  const payment = useCrudForm(newPayment());
  const writeOff = useCrudForm(newWriteOff());
  const [menuOpen, setMenuOpen] = useState(false);

  const invoice = query.data;
  const due = invoice?.amount_due ?? 0;
  const canPay = due > 0 && (!isCashier || cashiersMayPay(settings.data));
  const openPayment = () => payment.open(newPayment());

  function actionsOf({ sales_id, customer_id, customer_name }: CreditReceivable) {
    const actions: (CrudAction | false)[] = [
      { key: 'pay', icon: 'credit-card', label: t('credit.pay.title'), disabled: !canPay, onPress: openPayment },
      !!sales_id && {
        key: 'sale',
        icon: 'file-text',
        label: t('credit.invoice.viewSale'),
        onPress: () => router.push(`/sales?id=${sales_id}`),
      },
      {
        key: 'account',
        icon: 'credit-card',
        label: t('credit.invoice.viewAccount'),
        onPress: () => router.push(accountPath(customer_id, customer_name)),
      },
      !isCashier && {
        key: 'writeoff',
        icon: 'dollar-sign',
        label: t('credit.writeOff.title'),
        danger: true,
        disabled: due <= 0,
        onPress: () => writeOff.open(newWriteOff()),
      },
    ];
    return actions.filter((action) => action !== false);
  }

  return (
    <DashboardFrame
      refreshing={query.isRefetching}
      onRefresh={() => Promise.all([query.refetch(), settings.refetch()])}
      fab={canPay && <CrudFab icon="credit-card" label={t('credit.pay.title')} onPress={openPayment} />}
    >
      {invoice && isCashier && settings.isLoadingError && (
        <RetryLine message={t('credit.settingsFailed')} onRetry={settings.refetch} />
      )}
      <Loaded query={query} errorTitle={t('credit.invoice.loadFailed')}>
        {(invoice) => (
          <>
            <InvoiceHead invoice={invoice} onMenu={() => setMenuOpen(true)} />
            <InvoiceSum invoice={invoice} />
            <InvoiceHistory invoice={invoice} withLedger={!isCashier} />
          </>
        )}
      </Loaded>

      {invoice && (
        <>
          <CrudActionSheet
            open={menuOpen}
            title={invoice.invoice_no}
            actions={actionsOf(invoice)}
            onClose={() => setMenuOpen(false)}
          />
          <RecordPaymentSheet
            form={payment}
            customerId={invoice.customer_id}
            customerName={invoice.customer_name}
            receivableId={id}
            invoiceNo={invoice.invoice_no}
            outstanding={due}
          />
          <WriteOffForm form={writeOff} receivableId={id} due={due} />
        </>
      )}
    </DashboardFrame>
  );
}

function InvoiceHead({ invoice, onMenu }: { invoice: CreditReceivable; onMenu: () => void }) {
  const t = useT();
  const locale = useLocale();
  const isOwed = invoice.amount_due > 0;
  const late = isLate(invoice);
  return (
    <>
      <BentoTile
        icon="file-text"
        tone={late ? 'danger' : isOwed ? 'accent' : 'success'}
        label={t(isOwed ? 'credit.invoice.amountDue' : 'credit.invoice.paidOff')}
        value={formatIdr(invoice.amount_due)}
        caption={`${t('credit.invoice.due')} ${formatDay(invoice.due_date, locale)}`}
      />
      <BentoList>
        <BentoRow
          leading={<BentoIconChip icon="file-text" tone={late ? 'danger' : 'soft'} />}
          title={invoice.invoice_no}
          lines={[
            invoice.customer_name,
            <ChipLine key="chips">
              <InvoiceStatus status={invoice.status} />
              {late && <StatusChip label={t('credit.invoice.daysPast', { days: num(invoice.days_past_due) })} tone="danger" />}
            </ChipLine>,
          ]}
          onPress={onMenu}
          trailing={<CrudRowMenuButton of={invoice.invoice_no} onPress={onMenu} />}
        />
      </BentoList>
    </>
  );
}

function InvoiceSum({ invoice }: { invoice: CreditReceivable }) {
  const t = useT();
  const locale = useLocale();
  return (
    <SectionCard title={t('credit.invoice.detail')}>
      <View style={styles.lines}>
        <MoneyRow label={t('credit.invoice.issued')} value={formatDay(invoice.issue_date, locale)} />
        <MoneyRow label={t('credit.invoice.due')} value={formatDay(invoice.due_date, locale)} />
        <MoneyRow label={t('credit.invoice.totalLabel')} value={formatIdr(invoice.amount_total)} />
        <Deductions paid={invoice.amount_paid} credited={invoice.amount_credited} writtenOff={invoice.amount_written_off} />
        <MoneyRow strong label={t('credit.invoice.amountDue')} value={formatIdr(invoice.amount_due)} />
        {!!invoice.write_off_reason && (
          <Txt v="small">{t('credit.writeOff.reasonLine', { reason: invoice.write_off_reason })}</Txt>
        )}
      </View>
    </SectionCard>
  );
}

const styles = StyleSheet.create({ lines: { gap: 8 } });

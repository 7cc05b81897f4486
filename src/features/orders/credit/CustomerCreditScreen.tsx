import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsCashier } from '@/core/shop/roles';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { idParam } from '@/lib/links/routeParams';
import { BentoNote } from '@/ui/bento/BentoControls';
import { ClosedPage } from '@/ui/ClosedPage';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudFab } from '@/ui/crud/PageActions';
import { EmptyState, RetryLine } from '@/ui/crud/StateBlocks';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/orders/credit';
import { Loaded } from '@/ui/crud/Loaded';
import { AccountFigures, AccountRow, OpenInvoices } from './AccountCards';
import { AccountForm } from './AccountForm';
import {
  accountRecord,
  useCreditAccountByCustomerQuery,
  useCreditSettingsQuery,
  useReceivablesQuery,
  useRemindMutation,
} from './api';
import { creditErrorMessage } from './messages';
import { newPayment, RecordPaymentSheet } from './RecordPaymentSheet';
import { cashiersMayPay } from './rules';
import { StatementCard } from './StatementCard';

export function CustomerCreditScreen() {
  const t = useT();
  const { id, name } = useLocalSearchParams();
  const customerId = idParam(id);
  if (customerId === null)
    return (
      <ClosedPage icon="search" title={t('credit.account.pickCustomer')} description={t('credit.account.pickCustomerHelp')} />
    );
  return <CustomerCredit key={customerId} customerId={customerId} givenName={[name].flat()[0]} />;
}

function CustomerCredit({ customerId, givenName }: { customerId: number; givenName?: string }) {
  const t = useT();
  const copy = useCrudCopy();
  const isCashier = useIsCashier();
  const query = useCreditAccountByCustomerQuery(customerId);
  const settings = useCreditSettingsQuery();
  const invoices = useReceivablesQuery({ customerId, open: true, page: 1, limit: 100 });
  const form = useRecordForm(accountRecord(customerId, settings.data));
  const payment = useCrudForm(newPayment());
  const reminder = useReminder();
  const [menuOpen, setMenuOpen] = useState(false);

  const account = query.data?.account;
  const name = account?.customer_name || givenName || `#${customerId}`;
  const debt = account?.balance ?? 0;
  const mayPay = !isCashier || cashiersMayPay(settings.data) || settings.isLoading;

  const openForm = () => (account ? form.edit(account) : form.open());
  // A new account starts with the defaults in the settings, so wait for them.
  const editAccount = isCashier || (!account && !settings.data) ? undefined : openForm;
  const openPayment = () => payment.open(newPayment());

  const payAction: CrudAction = {
    key: 'pay',
    icon: 'credit-card',
    label: t('credit.pay.title'),
    disabled: !mayPay || debt <= 0,
    onPress: openPayment,
  };
  const actions: CrudAction[] = isCashier
    ? [payAction]
    : [
        { key: 'edit', icon: 'edit', label: copy('edit'), onPress: openForm },
        payAction,
        {
          key: 'remind',
          icon: 'bell',
          label: t('credit.account.remind'),
          disabled: reminder.busy || debt <= 0,
          onPress: () => account && reminder.send(account.id),
        },
      ];
  const fab = account
    ? !payAction.disabled && <CrudFab icon={payAction.icon} label={payAction.label} onPress={openPayment} />
    : query.isSuccess && editAccount && <CrudFab label={t('credit.account.open')} onPress={editAccount} />;

  return (
    <DashboardFrame
      refreshing={query.isRefetching}
      onRefresh={() => Promise.all([query.refetch(), settings.refetch(), invoices.refetch()])}
      fab={fab}
    >
      {query.data && settings.isLoadingError && <RetryLine message={t('credit.settingsFailed')} onRetry={settings.refetch} />}
      <Loaded query={query} rows={4} errorTitle={t('credit.account.loadFailed')}>
        {() =>
          account ? (
            <>
              <AccountFigures account={account} />
              <AccountRow account={account} name={name} onEdit={editAccount} onMenu={() => setMenuOpen(true)} />
              {!mayPay && settings.data && <BentoNote>{t('credit.error.cashierPayments')}</BentoNote>}
              <OpenInvoices query={invoices} />
              {!isCashier && <StatementCard accountId={account.id} customerName={name} />}
            </>
          ) : (
            <SectionCard title={t('credit.account.title')} subtitle={name}>
              <EmptyState
                icon="credit-card"
                title={t('credit.account.noneTitle')}
                description={t(isCashier ? 'credit.account.noneCashier' : 'credit.account.noneDescription')}
                actionLabel={t('credit.account.open')}
                onAction={editAccount}
              />
            </SectionCard>
          )
        }
      </Loaded>

      <CrudActionSheet open={menuOpen} title={name} actions={actions} onClose={() => setMenuOpen(false)} />
      <AccountForm form={form} />
      <RecordPaymentSheet form={payment} customerId={customerId} customerName={name} outstanding={debt} />
    </DashboardFrame>
  );
}

function useReminder() {
  const t = useT();
  const locale = useLocale();
  const toast = useToast();
  const remind = useRemindMutation();
  const { busy, run } = useOneAtATime();

  const send = (accountId: number) =>
    run(async () => {
      const response = await remind(accountId);
      if (response?.sent) toast.success(t('credit.account.reminded'));
      else toast.info(t('credit.account.notReminded'));
    }).catch((error) => toast.error(creditErrorMessage(error, locale)));

  return { busy, send };
}

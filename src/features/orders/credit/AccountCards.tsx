import { useRouter } from 'expo-router';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { compactIdr, formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatDay } from '@/lib/time/dates';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import { useLoadMore } from '@/ui/crud/paging';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/orders/credit';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { useReceivablesQuery } from './api';
import { ChipLine, InvoiceStatus } from './CreditLines';
import type { CreditAccount } from './records';

export function AccountFigures({ account }: { account: CreditAccount }) {
  const t = useT();
  const locale = useLocale();
  const owedTone = num(account.overdue_days) > 0 ? 'danger' : 'accent';
  const shortAndFull = (amount: number) => ({ value: compactIdr(num(amount), locale), caption: formatIdr(amount) });
  return (
    <BentoGrid>
      <BentoCell span={2}>
        <BentoTile
          icon="credit-card"
          tone={account.balance > 0 ? owedTone : 'surface'}
          label={t('credit.account.owedNow')}
          value={formatIdr(account.balance)}
          caption={t('credit.account.termsLine', { days: num(account.terms_days) })}
        />
      </BentoCell>
      <BentoCell>
        <BentoTile label={t('credit.account.limitTile')} {...shortAndFull(account.credit_limit)} />
      </BentoCell>
      <BentoCell>
        <BentoTile tone="success" label={t('credit.account.available')} {...shortAndFull(account.available_credit)} />
      </BentoCell>
    </BentoGrid>
  );
}

type RowProps = {
  account: CreditAccount;
  name: string;
  /** Opens the account's form. Leave this out for a cashier. The row then shows neither the notes nor the hint to tap. */
  onEdit?: () => void;
  onMenu: () => void;
};

export function AccountRow({ account, name, onEdit, onMenu }: RowProps) {
  const t = useT();
  const { color } = useUi();
  const isActive = account.status === 'ACTIVE';
  const days = num(account.overdue_days);
  return (
    <BentoList>
      <BentoRow
        leading={<BentoIconChip icon="user" tone={isActive ? 'soft' : 'danger'} />}
        title={name}
        lines={[
          <ChipLine key="chips">
            <StatusChip
              label={t(isActive ? 'credit.account.active' : 'credit.account.blocked')}
              tone={isActive ? 'success' : 'danger'}
            />
            {days > 0 && <StatusChip label={t('credit.account.overdueDays', { days })} tone="danger" />}
          </ChipLine>,
          account.status === 'BLOCKED' && !!account.blocked_reason && (
            <Txt key="reason" v="small" color={color.danger} numberOfLines={2}>
              {account.blocked_reason}
            </Txt>
          ),
          onEdit && account.notes,
          onEdit && (
            <Txt key="hint" v="tiny">
              {t('credit.account.tapHint')}
            </Txt>
          ),
        ]}
        onPress={onEdit}
        onLongPress={onMenu}
        trailing={<CrudRowMenuButton of={name} onPress={onMenu} />}
      />
    </BentoList>
  );
}

export function OpenInvoices({ query: { data, error, isPending, refetch } }: { query: ReturnType<typeof useReceivablesQuery> }) {
  const t = useT();
  const locale = useLocale();
  const router = useRouter();
  const { visible, button } = useLoadMore(data?.rows ?? []);
  return (
    <SectionCard title={t('credit.account.openInvoices')}>
      {isPending && <SkeletonRows count={2} withIcon={false} />}
      {error && <RetryLine message={error.message || t('credit.receivables.loadFailed')} onRetry={() => refetch()} />}
      {!error && data?.rows.length === 0 && (
        <Txt v="small">{`${t('credit.account.noInvoices')} ${t('credit.account.noInvoicesHint')}`}</Txt>
      )}
      {visible.length > 0 && (
        <BentoList>
          {visible.map(({ id, invoice_no, amount_due, due_date, days_past_due, status }) => (
            <BentoRow
              key={id}
              leading={<BentoIconChip icon="file-text" size={40} tone={days_past_due > 0 ? 'danger' : 'soft'} />}
              title={joinWithDots(invoice_no, formatIdr(amount_due))}
              // The status has a line for itself. Next to the title, it would leave no room for the amount on a small phone.
              lines={[
                t('credit.invoice.dueOn', { date: formatDay(due_date, locale) }),
                <InvoiceStatus key="status" status={status} />,
              ]}
              onPress={() => router.push(`/receivable?id=${id}`)}
            />
          ))}
        </BentoList>
      )}
      {button}
    </SectionCard>
  );
}

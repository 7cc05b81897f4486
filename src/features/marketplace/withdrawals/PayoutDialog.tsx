/*
 * Confirms one of three moves on a seller's payout request: approve, pay or reject. The form's
 * values hold both the move and the row, so opening the form with `payoutValues` decides the
 * texts, the fields and the write. On confirmation, `form.save` receives the write that belongs to
 * the move, plus a validation and a check that matter for rejections.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Card } from '@/kit/Card';
import { Txt } from '@/kit/Txt';
import '@/texts/marketplace/withdrawals';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useApproveSellerWithdrawalMutation, usePaySellerWithdrawalMutation, useRejectSellerWithdrawalMutation } from './api';
import { headline, type PayoutMove } from './payoutRows';
import type { SellerWithdrawal } from './records';
import { bankLine } from './rules';

/**
 * Called without arguments, it gives the form its initial shape, and the row with id 0 just fills
 * the place until a real one is opened. Saved texts are prefilled, and null becomes an empty
 * string for the text fields.
 */
export const payoutValues = (move: PayoutMove = 'approve', row: SellerWithdrawal = { id: 0 }) => ({
  move,
  row,
  payout_ref: row.payout_ref ?? '',
  reason: row.rejected_reason ?? '',
});

/**
 * Rejecting has no body text. The dialog then shows the request's headline as its description,
 * because the reason field takes the place of the card that normally shows it.
 */
const TEXT_KEYS = {
  approve: { title: 'approveTitle', body: 'approveBody', confirm: 'approve', done: 'approved' },
  pay: { title: 'payTitle', body: 'payDescription', confirm: 'payConfirm', done: 'markedPaid' },
  reject: { title: 'rejectTitle', body: null, confirm: 'rejectConfirm', done: 'rejected' },
};

export function PayoutDialog({ form }: { form: CrudForm<ReturnType<typeof payoutValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const locale = useLocale();
  const approve = useApproveSellerWithdrawalMutation();
  const markPaid = usePaySellerWithdrawalMutation();
  const { move, row, payout_ref, reason } = form.values;
  const { reject, check } = useRejectSellerWithdrawalMutation({ open: form.modal.open, row });
  const { title, body, confirm, done } = TEXT_KEYS[move];
  const text = (name: string) => t(`sellerWithdrawals.${name}`);

  // These are functions, so building the object sends nothing. The one for the current move goes
  // to `form.save`.
  const writes = {
    approve: () => approve(row.id),
    pay: () => markPaid({ id: row.id, payout_ref }),
    reject: () => reject({ id: row.id, rejected_reason: reason.trim() }),
  };
  // Just a rejection has a required field; a payment can be confirmed without a reference.
  const validate = () => (move === 'reject' ? requireFields({ reason }, copy('required')) : null);

  return (
    <CrudModal
      {...form.modal}
      title={text(title)}
      description={body ? text(body) : headline(row, locale)}
      confirmLabel={text(confirm)}
      danger={move === 'reject'}
      onConfirm={() =>
        form.save(writes[move], { check: move === 'reject' ? check : undefined, validate, successMessage: text(done) })
      }
    >
      {move === 'reject' ? (
        <CrudTextField
          {...form.text('reason')}
          label={text('rejectedReason')}
          placeholder={text('rejectPh')}
          maxLength={255}
          required
          multiline
        />
      ) : (
        <Card>
          <Txt v="bodyBold">{headline(row, locale)}</Txt>
          <Txt v="small" selectable>
            {bankLine(row)}
          </Txt>
        </Card>
      )}
      {move === 'pay' && (
        <CrudTextField
          {...form.text('payout_ref')}
          label={text('payoutRef')}
          placeholder={text('payoutRefPlaceholder')}
          maxLength={100}
          autoCapitalize="none"
        />
      )}
    </CrudModal>
  );
}

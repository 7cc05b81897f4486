import { refusalWords } from '@/core/api/refusalWords';
import { formatCurrency } from '@/lib/numbers/money';
import '@/texts/operations/commission';

const COMMISSION_ERROR_KEYS = {
  AMOUNT_CHANGED: 'commission.error.amountChanged',
  INVALID_TYPE: 'commission.error.type',
  INVALID_VALUE: 'commission.error.value',
  INVALID_CATEGORY: 'commission.error.category',
  CATEGORY_RULE_MUST_BE_PERCENT: 'commission.error.categoryPercent',
  STAFF_NOT_FOUND: 'commission.error.staffNotFound',
  RANGE_TOO_LARGE: 'commission.error.rangeTooLarge',
  INVALID_RANGE: 'commission.error.range',
  PERIOD_NOT_CLOSED: 'commission.error.periodNotClosed',
  NOTHING_TO_PAY: 'commission.error.nothingToPay',
  PERIOD_ALREADY_PAID: 'commission.error.alreadyPaid',
  NOT_A_STAFF_ACCOUNT: 'commission.error.notStaff',
  ROLE_FORBIDDEN: 'commission.error.forbidden',
};

export const commissionErrorMessage = refusalWords({
  codes: COMMISSION_ERROR_KEYS,
  values: (body) => ({ amount: formatCurrency(body.amount_due) }),
  forbidden: 'commission.error.forbidden',
  generic: 'commission.error.generic',
});

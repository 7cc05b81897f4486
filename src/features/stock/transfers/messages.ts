/*
 * Turns whatever was thrown by a transfer action into one message for the user. The code of a
 * `TransferApiError` is looked up first among the errors of the whole transfer, then among those
 * of a single line, which are prefixed with the line's number. A code without a text falls back to
 * the error's own message.
 */
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import '@/texts/stock/purchasing';
import '@/texts/stock/stock';
import '@/texts/stock/transfers';
import { TransferApiError, type TransferErrorCode } from './errors';

type TextKeys = Partial<Record<TransferErrorCode, string>>;

const TRANSFER_ERRORS: TextKeys = {
  ROLE_FORBIDDEN: 'xfer.error.forbidden',
  STOCK_NOT_TRACKED: 'po.error.notTracked',
  SAME_BRANCH: 'xfer.error.sameBranch',
  BRANCHES_REQUIRED: 'xfer.error.branchesRequired',
  BRANCH_INACTIVE: 'xfer.error.branchInactive',
  UNITS_MISMATCH: 'xfer.error.unitsMismatch',
  INVALID_STATUS: 'xfer.error.invalidStatus',
};

const LINE_ERRORS: TextKeys = {
  ITEM_NOT_PER_BRANCH: 'xfer.error.notPerBranch',
  VARIANT_REQUIRED: 'stockAdj.error.variantRequired',
  NOT_FOUND: 'xfer.error.notFound',
};

export function transferErrorMessage(error: unknown, locale: AppLocale): string {
  if (!(error instanceof TransferApiError)) return error instanceof Error ? error.message : t(locale, 'xfer.saveFailed');
  const { code, line, available, message } = error;
  // Returns before the prefix is built, so these messages never name a line, even if the error
  // carries one.
  if (TRANSFER_ERRORS[code]) return t(locale, TRANSFER_ERRORS[code]);
  const prefix = line === null ? '' : `${t(locale, 'xfer.lineN', { line: line + 1 })}: `;
  // Needs the available amount for its text. Without it, the error's own message is used below.
  if (code === 'INSUFFICIENT_STOCK' && available !== null) return prefix + t(locale, 'xfer.error.insufficient', { available });
  return prefix + (LINE_ERRORS[code] ? t(locale, LINE_ERRORS[code]) : message);
}

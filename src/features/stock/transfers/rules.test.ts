import { ApiError } from '@/core/api/envelope';
import { listPath } from './api';
import { receiptOf, receiptRows } from './detail/receipt';
import { classifyTransferError, toTransferError } from './errors';
import { branchesFor, draftOf, isShort, requestOf, validateDraft, withSource } from './form/transferDraft';
import { filtersOf, NO_FILTERS } from './list/listFilters';
import { transferErrorMessage } from './messages';
import type { StockTransferLine, TransferStatus, TransferWithLines } from './records';
import { allowedActions } from './status';
import { packingListCsv } from './transferFiles';

const lines: StockTransferLine[] = [
  { id: 7, line_no: 0, product_id: 1, product_name: '=Beras, 5 kg', qty_sent: '12.00', available_at_source: '9.00' },
  { id: 8, line_no: 1, product_id: 2, product_variant_id: 5, qty_sent: 3, skipped: true },
];
const transfer = {
  from_branch_id: 1,
  to_branch_id: 2,
  to_branch: { branch_name: 'Bogor' },
  note: ' ',
  lines,
} as TransferWithLines;

test.each([
  [409, '', 'other', 'INVALID_STATUS'],
  [422, '', 'other', 'UNKNOWN'],
  [403, 'has variants', '', 'ROLE_FORBIDDEN'],
  [404, 'Tea HAS VARIANTS', '', 'VARIANT_REQUIRED'],
  [undefined, 'Shop does not track stock', '', 'STOCK_NOT_TRACKED'],
  [403, '', 'same_branch', 'SAME_BRANCH'],
])('status %s (undefined: missing) with the message "%s" and the code "%s" is the error %s', (status, message, code, read) => {
  expect(classifyTransferError(status, message, code)).toBe(read);
});

test.each([
  [{ code: 'insufficient_stock', line: '2', available: '3.9' }, 'Line 3: Only 3 left at the source branch.'],
  [{ code: 'INSUFFICIENT_STOCK', line: 0 }, 'Line 1: No'],
  [{ code: 'SAME_BRANCH', line: 0 }, 'Source and destination must be different branches.'],
  [{ line: '' }, 'No'],
])('the refusal %j is shown as "%s"', (body, text) => {
  expect(transferErrorMessage(toTransferError(new ApiError('No', 422, body), ''), 'en')).toBe(text);
});

test.each([
  [{}, ''],
  [{ date_to: '2026-02-28', to_branch_id: 2 }, '&to_branch_id=2&date_to=2026-02-28&date_field=sent'],
  [{ date_from: '2026-02-01', date_to: '2026-02-30' }, ''],
])('the filters %j add "%s" to the request for the list', (chosen, query) => {
  const filters = { ...filtersOf({ ...NO_FILTERS, date_field: 'sent', ...chosen }), search: ' ' };
  expect(listPath(filters, 1, 20)).toBe(`stock-transfers?page=1&limit=20${query}`);
});

test.each<[TransferStatus, number | null, string[]]>([
  ['DRAFT', null, ['editOrSend', 'cancel']],
  ['IN_TRANSIT', null, ['receive', 'cancel']],
  ['PARTIALLY_RECEIVED', null, ['seeAdjustments']],
  ['CANCELED', null, []],
  ['IN_TRANSIT', 2, ['receive']],
  ['IN_TRANSIT', 1, []],
  ['DRAFT', 2, []],
])('for a %s transfer to branch 2, the cashier of branch %s (null: a manager) can do %j', (status, cashierBranchId, offered) => {
  const allowed = allowedActions({ status, to_branch_id: 2 }, { canManage: !cashierBranchId, cashierBranchId });
  expect(Object.entries(allowed).flatMap(([action, yes]) => (yes ? [action] : []))).toEqual(offered);
});

test('a stored draft is sent back unchanged, and keeps a branch that is no longer offered', () => {
  expect(requestOf(draftOf(transfer))).toMatchObject({ note: null, lines: [{ qty: 12 }, { product_variant_id: 5, qty: 3 }] });
  expect(branchesFor(transfer, [{ value: 1, label: 'Pusat' }]).map(({ label }) => label)).toEqual(['Pusat', 'Bogor']);
});

test('choosing the destination branch as the source clears the destination and the known stock', () => {
  const draft = draftOf(transfer);
  expect(draft.lines.map(isShort)).toEqual([true, false]);
  const withOtherSource = withSource(draft, 2);
  expect([withOtherSource.to, withOtherSource.lines.some(isShort)]).toEqual([null, false]);
});

test.each([
  [{ lines: [] }, false, []],
  [{ lines: [], from: null, to: null }, true, ['from', 'to', 'lines']],
  [{ to: 1 }, true, ['to']],
  [{ lines: draftOf(transfer).lines.map((line, i) => ({ ...line, qty: ['1', ''][i] })) }, true, ['2:5']],
])('a draft has the right errors (%#)', (changes, needsLines, invalidFields) => {
  expect(Object.keys(validateDraft({ ...draftOf(transfer), ...changes }, needsLines, 'id'))).toEqual(invalidFields);
});

test.each([
  [{}, undefined],
  [{ note: ' basah ' }, [{ line_id: 7, qty_received: 12, note: 'basah' }]],
  [{ qty: '0' }, [{ line_id: 7, qty_received: 0, note: null }]],
])('a receipt changed by %j sends the lines %j (undefined: all as sent)', (changes, expectedLines) => {
  const rows = receiptRows(lines).map((row) => ({ ...row, ...changes }));
  expect(receiptOf(rows, ' ', 'a')).toEqual({ request_id: 'a', note: null, lines: expectedLines });
});

test('a packing list starts at line 1 and includes skipped lines, and a name in it cannot run as a formula', () => {
  expect(packingListCsv(lines).split('\n').slice(1)).toEqual([`1,"'=Beras, 5 kg",,,,12.00,,,`, '2,,,,,3,,,']);
});

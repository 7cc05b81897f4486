/*
 * Checks the text of changes and the colours as plain functions, then the screen against the
 * sample shop. The screen tests cover the owner's view and both ways of being turned away.
 */
import { screen } from '@testing-library/react-native';
import { intercept, respondWith } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { testShop } from '@/testing/shop';
import { visit } from '../../../../sample-shop/visit';
import { ActivityLogScreen } from './ActivityLogScreen';
import { actionTone } from './actionTone';
import { describeChanges } from './describeChanges';

const path = '/activity-log';

// Covers a list, JSON text, plain text, and pairs under different names. The price 5 and "5" read
// the same, so that field yields no line.
test.each([
  ['', []],
  ['no json', ['no json']],
  [
    [0, null],
    ['0', '—'],
  ],
  ['{"before":{"price":5,"name":"A"},"after":{"price":"5","name":"B","tag":1}}', ['name: A → B', 'tag: — → 1']],
  [{ before: null, after: { name: 'B' } }, ['before: —', 'after: {"name":"B"}']],
  [{ status: { old: 'pending', new: 'paid' }, qty: { from: 2 } }, ['status: pending → paid', 'qty: 2 → —']],
])('the changes %j are described correctly', (changes, lines) => expect(describeChanges(changes)).toEqual(lines));

// "update_address" is green because "add" is found inside "address" first.
test('the first line of the table with a word that the action contains decides the colour, even inside a longer word', () =>
  expect(['update_address', 'CANCEL_order', 'edit', 'login', null].map(actionTone)).toEqual([
    'success',
    'danger',
    'lavender',
    'warning',
    'neutral',
  ]));

test('the owner sees who changed what, and a refused write has no entry', async () => {
  const admin = await visit(testShop(), 'admin@melati.test');
  await admin('expense/1', 'PUT', { amount: 99 });
  // The empty body is refused, so this write must leave no entry behind.
  await admin('bank-accounts', 'POST', {});
  await renderScreen(<ActivityLogScreen />, { path });
  await press('Mengubah expense');
  await screen.findByText('amount: 1200000 → 99');
  expect(screen.getByText('Agus Admin • Admin • Expense #1')).toBeOnTheScreen();
  expect(screen.queryByText('Menambah bank accounts')).not.toBeOnTheScreen();

  await press('Berikutnya');
  await screen.findByText('Halaman 2 dari 2');
  await type('Cari di halaman ini', 'mengubah expense');
  await screen.findByText('Mengubah expense');
  // The entry is an update, so the chip for deletions has to hide it although the search text
  // still matches.
  await press('Dihapus');
  await gone('Mengubah expense');
});

test('an admin cannot open the activity log', async () => {
  await renderScreen(<ActivityLogScreen />, { path, as: 'admin@melati.test' });
  await screen.findByText('Khusus pemilik');
});

test('the page is closed if the back end refuses the user', async () => {
  // The signed-in user passes the role check here, so the page closes because of the code in the
  // body, despite status 200.
  const restore = intercept(/audit-logs/, respondWith(200, { status: false, code: 'FORBIDDEN' }));
  await renderScreen(<ActivityLogScreen />, { path });
  await screen.findByText('Khusus pemilik');
  restore();
});

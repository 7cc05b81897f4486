import type { SupplierRecord } from '../records';
import { type SupplierValues, supplierValues, validateSupplier } from './supplierForm';

test.each<[Partial<SupplierValues>, string[]]>([
  [{ phone: '+62 (21) 555-01', email: ' a@b.co ', days: '365' }, []],
  [{ name: ' ', description: ' ' }, ['name', 'description']],
  [{ name: 'x'.repeat(51), notes: 'x'.repeat(51) }, ['nameLength', 'notesLength']],
  [{ phone: '0812 ext', email: 'a@b@c.id', days: '400' }, ['phone', 'email', 'terms']],
  [{ email: 'a.b@pasar' }, ['email']],
])('a supplier with %j has the errors %j', (changes, faults) => {
  const found = validateSupplier({ ...supplierValues(), name: 'Toko Sinar', ...changes });
  expect(Object.values(found)).toEqual(faults.map((fault) => `suppliers.validation.${fault}`));
});

test.each([
  [null, 'none', ''],
  [0, '0', '0'],
  [45, 'custom', '45'],
])('payment terms of %j days select the chip %s', (payment_terms_days, termsChip, days) => {
  expect(supplierValues({ payment_terms_days } as SupplierRecord)).toMatchObject({ termsChip, days });
});

import type { PoVariantRow, PurchaseOrderRecord, ReorderSuggestion } from '../records';
import { draftOf, firstLineFault, type PoDraft, payloadOf, validateDraft } from './draft';
import { lineOfIngredient, lineOfProduct, linesFromSuggestions, type PoFormLine, pickVariant, reorderPick } from './lines';

const line = (changes: Partial<PoFormLine> = {}) => ({
  ...lineOfProduct({ id: 1, product_name: 'Teh', sku: null, cost_price: 1000, ingredient_unit: null }),
  ...changes,
});
const draft = (changes: Partial<PoDraft> = {}) => ({ ...draftOf({ supplier_id: 3 }, '2025-02-10'), lines: [line()], ...changes });
const suggestion = (changes: object) => ({ product_id: 1, suggested_qty: 6, cost_price: null, ...changes }) as ReorderSuggestion;

test.each<[Partial<PoDraft>, string[]]>([
  [{ expectedDate: '2025-02-10', taxRate: '100', discount: '1000' }, []],
  [{ supplier: null, orderDate: '2025-2-1' }, ['supplier', 'orderDate']],
  [{ expectedDate: '2025-02-09', taxRate: '100.5', discount: '1001' }, ['expectedBefore', 'taxRate', 'discount']],
  [{ expectedDate: '2025-02-30', taxRate: '200', taxMode: 'amount' }, ['expectedDate']],
  [{ taxMode: 'amount', taxAmount: '1000000001', shipping: '1000000001' }, ['amount', 'amount']],
  [{ taxAmount: '1000000001', shipping: '1000000000' }, []],
])('an order with %j has the errors %j', (changes, faults) => {
  expect(Object.values(validateDraft(draft(changes), true))).toEqual(faults.map((fault) => `po.validation.${fault}`));
});

test('an order without lines can be saved as a draft, but not placed', () => {
  expect([false, true].map((ordering) => validateDraft(draft({ lines: [] }), ordering))).toEqual([
    {},
    { lines: 'po.error.noLines' },
  ]);
});

const WITH_VARIANTS = 9;
test.each<[Partial<PoFormLine>, string | null]>([
  [{ variantId: 4 }, null],
  [{}, 'po.validation.duplicate'],
  [{ productId: WITH_VARIANTS, qty: '' }, 'stockAdj.error.variantRequired'],
  [{ qty: '' }, 'po.validation.qty'],
  [{ qty: '2.5' }, 'po.validation.qty'],
  [{ unitCost: '1000000001' }, 'po.validation.cost'],
])('an order whose second line has %j has the error %s', (changes, fault) => {
  expect(firstLineFault([line(), line(changes)], (id) => id === WITH_VARIANTS)).toEqual(fault && { index: 1, fault });
});

test('an empty cost is not sent, but a cost of 0 and the choice of the main stock are', () => {
  const blank = payloadOf(draft({ taxAmount: '500', lines: [line({ unitCost: '' }), line({ unitCost: '0', note: ' dus ' })] }));
  expect(blank).toStrictEqual({
    ...{ supplier_id: 3, order_date: '2025-02-10', expected_date: null, notes: null },
    ...{ discount_amount: 0, tax_rate: null, shipping_amount: 0 },
    lines: [
      { product_id: 1, product_variant_id: null, qty_ordered: 1, note: null },
      { product_id: 1, product_variant_id: null, qty_ordered: 1, unit_cost: 0, note: 'dus' },
    ],
  });
  const saved = { branch_id: null, tax_rate: null, tax_amount: '15000.00', discount_amount: '0.00' };
  const reopened = draftOf(saved as unknown as PurchaseOrderRecord, '2025-02-10');
  expect(reopened).toMatchObject({ taxAmount: '15000', discount: '' });
  expect(payloadOf({ ...reopened, taxRate: '11' })).toMatchObject({ branch_id: null, tax_rate: null, tax_amount: 15_000 });
});

test.each([
  [{ stock: 3.5, reorder_point: 10, cost_price: 14 }, 16, { qty: '7', unitCost: '16', costTouched: true }],
  [{ stock: 12, reorder_point: 10, cost_price: 13.5 }, undefined, { qty: '1', unitCost: '14', costTouched: true }],
  [{ stock: 0, reorder_point: null, cost_price: null }, null, { qty: '1', unitCost: '', costTouched: false }],
])('an ingredient with %j and the last cost %j (if any) becomes an order line with %j', (figures, lastCost, expected) => {
  expect(lineOfIngredient({ id: 1, name: 'Beras', sku: null, unit: 'g', ...figures }, lastCost)).toMatchObject(expected);
});

test.each([
  [1500, false, '1500'],
  [null, false, '1000'],
  [1500, true, undefined],
])(
  'choosing a variant with the cost %j (cost of the line typed before: %j) sets the cost %j (undefined: no change)',
  (cost_price, costTouched, unitCost) => {
    expect(pickVariant(line({ costTouched }), [{ id: 4, cost_price } as PoVariantRow], 4).unitCost).toBe(unitCost);
  },
);

test.each([
  [{ cost_price: 900, last_purchase: { unit_cost: '1200.50' } }, '8', 8, 1201],
  [{ cost_price: 900 }, '', 6, 900],
  [{ suggested_qty: 2e7 }, undefined, 1e7, null],
])(
  'the suggestion %j with the typed quantity %j (if any) gets the quantity %j and the cost %j',
  (changes, typed, qty, unitCost) => {
    expect(reorderPick(suggestion(changes), typed)).toMatchObject({ qty, unitCost });
  },
);

test('suggestions fill the order up to its limit, and set a supplier unless they come from different suppliers', () => {
  const picks = [5, 7, undefined, 8].map((supplier_id, i) =>
    reorderPick(suggestion({ product_id: i + 1, last_purchase: { supplier_id } })),
  );
  const nearlyFull = linesFromSuggestions(picks, Array(198).fill(line()));
  expect(nearlyFull).toMatchObject({ added: [{ productId: 2 }, { productId: 3 }], supplierId: 7 });
  expect(linesFromSuggestions(picks, []).supplierId).toBeNull();
});

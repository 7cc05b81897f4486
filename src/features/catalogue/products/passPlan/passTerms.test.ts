import {
  EMPTY_PASS_TERMS,
  formKeyOfApiField,
  type PassTermsForm,
  passTermsFromProduct,
  passTermsPayload,
  validatePassTerms,
} from './passTerms';

const terms = (more: Partial<PassTermsForm>): PassTermsForm => ({ ...EMPTY_PASS_TERMS, kind: 'TIME', ...more });

test('pass terms are read in each format that the back end sends', () => {
  expect(passTermsFromProduct({ pass_kind: 'other', pass_credits: 5 })).toEqual(EMPTY_PASS_TERMS);
  expect(
    passTermsFromProduct({
      pass_kind: 'hybrid',
      pass_period_unit: 'fortnight',
      pass_period_count: 0,
      pass_credits: '12.7',
      pass_freeze_max_days: 0,
      pass_start_mode: 'choose',
      pass_joining_fee_product_id: '4',
      pass_customer_freeze: 2,
      pass_price_locked: 'true',
    }),
  ).toEqual(terms({ kind: 'HYBRID', credits: '12', start_mode: 'CHOOSE', joining_fee_product_id: 4, price_locked: true }));
});

test.each<[Partial<PassTermsForm>, object]>([
  [{ kind: null, period_count: '' }, {}],
  [{ period_count: '', credits: '0' }, { period_count: { code: 'required' } }],
  [{ period_count: '121' }, { period_count: { code: 'range', min: 1, max: 120 } }],
  [{ kind: 'CREDITS', period_count: '', renew_notice_days: '99' }, { credits: { code: 'required' } }],
  [{ cap_per_day: '10', cap_per_week: '5' }, { cap_per_day: { code: 'capOrder' } }],
  [{ cap_per_day: '150', cap_per_week: '5' }, { cap_per_day: { code: 'range', min: 1, max: 100 } }],
  [{ freeze_max_days: '0', freeze_min_days: '999', max_holders: '', grace_days: '' }, {}],
  [{ freeze_max_days: '10', freeze_min_days: '12' }, { freeze_min_days: { code: 'freezeOrder' } }],
  [{ joining_fee_product_id: 42 }, { joining_fee_product_id: { code: 'feeSelf' } }],
])('a plan with %j has the errors %j', (more, errors) =>
  expect(validatePassTerms(terms(more), { productId: 42 })).toEqual(errors),
);

test('a plan that is saved and loaded again has the same values', () => {
  const full = terms({
    ...{ kind: 'HYBRID', period_unit: 'WEEK', period_count: '2', credits: '3', cap_per_day: '4', cap_per_week: '5' },
    ...{ max_holders: '6', freeze_min_days: '7', freeze_max_days: '8', grace_days: '9', renew_notice_days: '10' },
    ...{ freeze_fee_product_id: 11, joining_fee_product_id: 12, start_mode: 'CHOOSE' },
    ...{ customer_freeze: true, auto_renew_allowed: true, price_locked: true },
  });
  expect(passTermsFromProduct(passTermsPayload(full))).toEqual(full);

  expect(passTermsPayload({ ...full, kind: 'CREDITS', freeze_max_days: '0', max_holders: '' })).toMatchObject({
    pass_period_unit: null,
    pass_period_count: null,
    pass_renew_notice_days: null,
    pass_auto_renew_allowed: 0,
    pass_price_locked: 0,
    pass_freeze_max_days: null,
    pass_freeze_min_days: null,
    pass_freeze_fee_product_id: null,
    pass_customer_freeze: 0,
    pass_max_holders: 1,
    pass_grace_days: 9,
  });
});

test('a product without a pass plan is sent as "no plan" only if it was a pass plan before', () =>
  expect([true, false].map((wasPass) => passTermsPayload(EMPTY_PASS_TERMS, { wasPass }))).toEqual([{ pass_kind: null }, {}]));

test('an error from the back end appears at the field that caused it', () =>
  expect(['pass_kind', 'grace_days', 'sku', 'constructor', undefined].map(formKeyOfApiField)).toEqual([
    'kind',
    'grace_days',
    null,
    null,
    null,
  ]));

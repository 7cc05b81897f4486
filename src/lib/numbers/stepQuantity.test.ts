import { stepQuantity, typedQuantity } from './stepQuantity';

test.each([
  ['', 1, 1, 500, '1'],
  ['', 1, 0, 500, '0'],
  ['1', 1, 1, 500, '2'],
  ['0', 1, 1, 500, '1'],
  ['2', 1, 5, 10, '5'],
  ['15', -1, 0, 10, '10'],
  ['10', 1, 0, 10, '10'],
] as const)('the quantity %p after a step of %p, with %p to %p allowed, is %p', (value, step, min, max, result) =>
  expect(stepQuantity(value, step, { min, max })).toBe(result),
);

test.each([
  ['12a3', '123'],
  ['-4.5', '45'],
  ['007', '7'],
  ['0', '0'],
  ['501', '500'],
  ['x', ''],
])('the typed text %p is read as the quantity %p', (text, quantity) => expect(typedQuantity(text, 500)).toBe(quantity));

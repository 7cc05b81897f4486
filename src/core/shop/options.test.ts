import { normalizeSellerStatus } from './options';

test.each([
  [' active ', 'ACTIVE'],
  [1, 'ACTIVE'],
  [0, 'SUSPENDED'],
  [2, 'SUSPENDED'],
  ['rejected', 'REJECTED'],
  [null, 'PENDING'],
  ['else', 'PENDING'],
])('a seller with status %p is %s', (value, status) => {
  expect(normalizeSellerStatus(value)).toBe(status);
});

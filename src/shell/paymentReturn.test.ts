import { redirectSystemPath } from './paymentReturn';

test.each([
  ['korvanta://sales?id=3', true, 'korvanta://sales?id=3'],
  ['korvanta://sales?id=3', false, 'korvanta://sales?id=3'],
  ['korvanta://payment-return?to=ai-balance', false, null],
  ['korvanta://payment-return?to=ai-balance', true, '/ai-balance'],
  ['korvanta://payment-return?status=ok&to=ai-balance&x=1', true, '/ai-balance'],
  ['korvanta://payment-return?to=settings', true, '/'],
  ['korvanta://payment-return?to=ai-balance%2F..', true, '/ai-balance'],
  ['korvanta://payment-return', true, '/'],
])('the link %s opens the right page (starts the app: %s)', (path, initial, opened) => {
  expect(redirectSystemPath({ path, initial })).toBe(opened);
});

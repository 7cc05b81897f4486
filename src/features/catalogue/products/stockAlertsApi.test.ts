import { fetchStockAlerts } from './stockAlertsApi';

const rows = [1, '1', true, 0, false, undefined].map((is_out, i) => ({ product_id: i, is_out }));

test.each([
  ['an array', { data: rows }, 3, 3],
  ['an object with totals', { data: rows, meta: { total_out: 0, total_low: 12 } }, 0, 12],
  ['an object with invalid totals', { data: rows, meta: { total_low: 'many' } }, 3, 0],
  ['a nested object', { data: { data: rows, meta: { total_out: '4' } } }, 4, 3],
  ['nothing', { status: true }, 0, 0],
])('stock alerts are read from %s', async (_, response, totalOut, totalLow) => {
  globalThis.fetch = async () => Response.json(response);
  expect(await fetchStockAlerts(null)).toMatchObject({ totalOut, totalLow });
});

test.each([
  [null, 'stock-alerts'],
  [0, 'stock-alerts'],
  [3, 'stock-alerts?branch_id=3'],
])('the stock alerts of branch %p are requested from %s', async (branch, path) => {
  const request = jest.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({ status: false }));
  await expect(fetchStockAlerts(branch)).rejects.toThrow('Unable to load stock alerts');
  expect(String(request.mock.calls[0][0]).split('/api/')[1]).toBe(path);
});

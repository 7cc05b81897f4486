import { commissionTile } from './commission';
import { parseScannedResult } from './pairedDevices';

test.each([
  [undefined, []],
  ['no JSON', []],
  [{ paired: [{ name: 'A', address: '1' }], found: [{ name: 'B', mac: '1' }] }, [{ name: 'A', address: '1' }]],
  ['{"pairedDevices":[{"name":"A"},{"macAddress":"2"},null]}', [{ name: 'Bluetooth Device 2', address: '2' }]],
])('the scan %j lists the devices %j', (scan, devices) => expect(parseScannedResult(scan)).toEqual(devices));

test.each([
  [{}, null],
  [{ totals: { earned: 0, net: 'x' } }, null],
  [
    { totals: { paid: '500', balance_owed: 20 }, staff: [{ sales_count: 2 }, { sales_count: '3' }, {}] },
    { earned: 0, net: 0, balance: 20, reversed: 0, paid: 500, sales: 5 },
  ],
])('the commission %j is shown as %j', (data, figures) => expect(commissionTile(data)).toEqual(figures));

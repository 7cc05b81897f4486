/*
 * Pins down which receipt lines an order yields for its service mode, and how coordinates in an
 * address snapshot are read. The table pairs an order with its expected lines, with snapshots
 * given as objects, JSON text and broken text.
 */
import { serviceLocationRules } from './serviceLocation';

const visit = (delivery_address_snapshot: string | Record<string, string>) => ({
  service_mode: 'AT_CUSTOMER',
  delivery_address_snapshot,
});
const AT_HOME = "Service: At the customer's place";

// In the ' online ' case the http link and the link with a space are both skipped, so the one in
// the second line's booking wins.
test.each([
  [{ service_mode: 'elsewhere' }, []],
  [{ service_mode: 'AT_PROVIDER', meeting_url: 'https://meet.test/a' }, ["Service: At the provider's place"]],
  [
    visit({ recipient_name: 'Rina', phone: '0813', address: ' Jl. Melur 3 ', notes: 'Pagar' }),
    [AT_HOME, 'Rina / 0813', 'Jl. Melur 3', 'Pagar'],
  ],
  [visit('{"recipient_name":"Rina","address":"Jl. Melur 3"}'), [AT_HOME, 'Rina', 'Jl. Melur 3']],
  [visit('{broken'), [AT_HOME]],
  [visit({ recipient_name: 'Rina', address: ' ' }), [AT_HOME]],
  [
    {
      service_mode: ' online ',
      meeting_url: 'http://meet.test/plain',
      sales_detail: [{ meeting_url: 'https://meet.test/a b' }, { booking_details: { meeting_url: ' HTTPS://meet.test/c ' } }],
    },
    ['Service: Online session', 'Meeting link: HTTPS://meet.test/c'],
  ],
  [
    { service_mode: 'ONLINE', sales_detail: [{ booking_details: [null, { meeting_url: 'https://meet.test/d' }] }] },
    ['Service: Online session', 'Meeting link: https://meet.test/d'],
  ],
])('the receipt of %j has %j', (order, lines) => expect(serviceLocationRules.receiptLines(order)).toEqual(lines));

test('a missing latitude stays empty instead of becoming 0', () => {
  // Number('') is 0, so an empty latitude has to be caught before the conversion.
  const address = serviceLocationRules.serviceAddress(visit({ address: 'Jl. Melur 3', latitude: '', longitude: '-6.2' }));
  expect(address).toMatchObject({ latitude: null, longitude: -6.2 });
});

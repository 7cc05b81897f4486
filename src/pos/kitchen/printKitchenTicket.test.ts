import { fallbackPrintPayload } from '@/pos/kitchen/ticketPrint';
import { savePrinterSettings } from '@/pos/printing/printerSettings';
import { KorvantaPrinter, paper } from '@/pos/testing/printer';
import { printKitchenTicket } from './printKitchenTicket';

jest.mock('@/platform/printing/printerModule', () => require('@/pos/testing/printer'));

const [INIT, CENTRE, LEFT, DOUBLE, PLAIN] = ['\x1b@', '\x1ba\x01', '\x1ba\x00', '\x1d!\x11', '\x1d!\x00'];
const FEED = '\r\n\r\n\r\n';
const choosePrinter = () => savePrinterSettings({ enabled: true, deviceAddress: 'AA:BB' });

beforeEach(() => {
  paper.text = '';
});

test('a note on a ticket can neither send commands to the printer nor look like another dish', async () => {
  await choosePrinter();
  const modifiers = [{ name: 'Gula', qty: 2 }, { name: 'Susu' }];
  const items = [
    { id: 1, qty: 2, name: 'Café', variant_name: 'Es', modifiers, notes: 'x\x1b@\r\n2x Iga', status: 'NEW' },
    { id: 2, qty: 1, name: 'Soto', status: 'VOID' },
  ];
  const ticket = { id: 1, status: 'NEW', station_name: 'Bar', table_number: 'A3', sales_no: 'INV-42', rush: true, items };
  expect(await printKitchenTicket(fallbackPrintPayload(ticket))).toEqual({ ok: true });
  const rows = ['Table A3 - #42', '-'.repeat(32), '2x Cafe (Es)', '  + Gula x2', '  + Susu', '  ! x?@ 2x Iga'];
  expect(paper.text).toBe(
    `${INIT}${CENTRE}${DOUBLE}BAR\r\n${PLAIN}${CENTRE}*** RUSH ***\r\n${rows.map((line) => `${LEFT}${line}\r\n`).join('')}${FEED}`,
  );
});

test('a note in the lines that the back end has prepared cannot look like another dish', async () => {
  await choosePrinter();
  const lines = ['1x Soto       #4', '  ! pedas\n2x Iga', `  ! pedas${' '.repeat(23)}2x Iga`];
  await printKitchenTicket({ lines: lines.map((text) => ({ text })) });
  const note = `${LEFT}  ! pedas 2x Iga\r\n`;
  expect(paper.text).toBe(`${INIT}${LEFT}1x Soto       #4\r\n${note}${note}${FEED}`);
});

test('a ticket without lines is printed from its text', async () => {
  await choosePrinter();
  await printKitchenTicket({ text: 'BAR\n1x Kopi\r\n1x Teh' });
  expect(paper.text).toBe(`${INIT}BAR\r\n1x Kopi\r\n1x Teh${FEED}`);
});

test('if a ticket cannot be printed, the reason is returned', async () => {
  expect(await printKitchenTicket(null)).toMatchObject({ reason: 'failed' });
  expect(await printKitchenTicket({ text: 'BAR' })).toMatchObject({ reason: 'disabled' });
  await choosePrinter();
  KorvantaPrinter.connect.mockRejectedValueOnce(new Error('Off'));
  expect(await printKitchenTicket({ text: 'BAR' })).toMatchObject({ reason: 'connect' });
  expect(paper.text).toBe('');
});

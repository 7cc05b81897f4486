/*
 * Checks label jobs from the copies to the bytes on the paper. The first group calls the pure
 * functions with small catalogs, selections and responses. The second runs `printLabels` against a
 * fake printer module, which collects its output in `paper.text`, and compares that output byte by
 * byte.
 */
import { clampCopies } from '@/lib/labels/layout';
import type { LabelItem, LabelRenderData } from '@/lib/labels/records';
import { KorvantaPrinter, paper } from '@/pos/testing/printer';
import { buildLabelRequest, buildPickerRows, filterPickerRows, labelErrorMessage, summarizeBlocking } from './labelJob';
import { savePrinterSettings } from './printerSettings';
import { printLabels } from './printLabels';

jest.mock('@/platform/printing/printerModule', () => require('@/pos/testing/printer'));

const item = (more: Partial<LabelItem>): LabelItem => ({ index: 0, product_id: 1, name: 'Teh', copies: 1, ...more });
const job = (items: LabelItem[], more?: Partial<LabelRenderData>): LabelRenderData => ({ template: { id: 't' }, items, ...more });

describe('a label job', () => {
  test('has whole numbers of copies, from 1 to 500', () => {
    // Fractions are cut off, not rounded. Infinity counts as no number and gives 1, while 900 is a
    // number and gives the maximum of 500.
    expect(['3.9', 0, -2, 'abc', 900, Infinity, null].map(clampCopies)).toEqual([3, 1, 1, 1, 500, 1, 1]);
  });

  test('lists products or their active variants, and finds them by all words of a search', () => {
    // Variant 8 is inactive and drops out. Product 2 has only an inactive variant, so it appears
    // as itself with the key '2:0'. The ingredient and the bundle give no rows.
    const rows = buildPickerRows([
      {
        id: 1,
        product_name: 'Kaus',
        sku: 'K-1',
        product_variants: [
          { id: 7, product_varian_name: 'Merah' },
          { id: 8, is_active: 0 },
        ],
      },
      { id: 2, product_name: 'Kaus kaki', product_variants: [{ id: 9, is_active: false }] },
      { id: 3, is_ingredient: true },
      { id: 4, is_bundle: 1 },
    ]);
    expect(rows).toMatchObject([
      { key: '1:7', variant_name: 'Merah', sku: 'K-1', barcode: '' },
      { key: '2:0', product_variant_id: null },
    ]);
    // The words match different fields, the SKU and the name, whatever their case or spacing.
    expect(filterPickerRows(rows, ' k-1  KAUS')).toEqual([rows[0]]);
    expect(filterPickerRows(rows, '  ')).toBe(rows);
  });

  test('has default options, and contains a start position only if it is not the first label', () => {
    const selection = {
      '9:0': { product_id: 9, product_variant_id: null, copies: 0 },
      '1:7': { product_id: 1, product_variant_id: 7, copies: 2, expiry_text: 'x'.repeat(80) },
    };
    // `toStrictEqual` also fails on a key whose value is undefined, so this proves that the absent
    // variant and start position are really left out. Product 9 stays first because it was chosen
    // first.
    expect(buildLabelRequest(selection, { startPosition: 1 })).toStrictEqual({
      items: [
        { product_id: 9, copies: 1 },
        { product_id: 1, copies: 2, product_variant_id: 7, expiry_text: 'x'.repeat(60) },
      ],
      template: 'roll_2x1in',
      on_missing_barcode: 'error',
      on_invalid_barcode: 'error',
      show_price: true,
      show_shop_name: false,
    });
    expect(buildLabelRequest(selection, { startPosition: 5 }).start_position).toBe(5);
  });

  test('counts labels with an unknown problem as invalid', () => {
    const blocking = [{ reason: 'MISSING' }, { code: 'BARCODE_INVALID' }, { code: 'VARIANT_REQUIRED' }, {}];
    expect(summarizeBlocking({ blocking })).toEqual({ missing: 1, invalid: 2, variant: 1, total: 4 });
  });

  // Every plain object inherits a property named "constructor", so the lookup of a code must not
  // mistake it for a known refusal. The message of the server has to appear instead.
  test.each([
    [undefined, /^Could not reach/],
    [{ status: 422, data: { code: 'NOTHING_TO_RENDER', message: 'x' } }, /^Nothing to print/],
    [{ status: 409, data: { code: 'constructor', message: 'Sibuk' } }, /^Sibuk$/],
    [{ status: 500, data: { message: '' } }, /^Could not prepare/],
  ])('explains the response %j as %s', (response, words) => expect(labelErrorMessage({ response })).toMatch(words));
});

describe('the printer', () => {
  const [INIT, CENTRE, GAP] = ['\x1b@', '\x1ba\x01', '\r\n\r\n'];
  // The commands set the size and the text of the barcode, then `\x1dk` draws it. The type and the
  // length are one byte each, so '8990000000013' is announced with the length 13.
  const barcodeBytes = (type: number, content: string) =>
    `\x1dw\x02\x1dh\x3c\x1df\x00\x1dH\x02\x1dk${String.fromCharCode(type, content.length)}${content}`;

  // The paper keeps the output of earlier tests unless it is cleared. Without an enabled printer
  // and an address, a job would end before it writes anything.
  beforeEach(async () => {
    paper.text = '';
    await savePrinterSettings({ enabled: true, deviceAddress: 'AA:BB' });
  });

  test('prints the text, the barcode and a gap for each copy', async () => {
    const barcode = { value: '8990000000013', symbology: 'ean13' };
    const texts = {
      name: 'Café\x1b',
      variant_name: 'Besar',
      price_display: 'Rp\u00a05.000',
      expiry_text: 'EXP 12/27',
      note: 'no',
    };
    expect(await printLabels(job([item({ ...texts, barcode, copies: 2 })]))).toEqual({ ok: true });
    // The printer is reset once for the job, but each copy sets its own alignment. The accent is
    // dropped, the escape character becomes a question mark so that it cannot start a command, and
    // the no-break space becomes a normal one. `note` is not a printed field.
    expect(paper.text).toBe(
      INIT + `${CENTRE}Cafe?\r\nBesar\r\nRp 5.000\r\nEXP 12/27\r\n${barcodeBytes(67, barcode.value)}${GAP}`.repeat(2),
    );
  });

  // A numeric value and either case of the symbology are accepted. In Code 128, `{B` selects the
  // character set and a brace in the value is doubled, so 'A{1' becomes '{BA{{1'. A value that
  // cannot be drawn is printed as text, and an empty one prints nothing.
  test.each([
    [{ value: 96385074, symbology: 'EAN8' }, barcodeBytes(68, '96385074')],
    [{ value: 'A{1' }, barcodeBytes(73, '{BA{{1')],
    [{ value: '8990000000014', symbology: 'EAN13', forced_code128: true }, barcodeBytes(73, '{B8990000000014')],
    [{ value: 'é1' }, 'e1\r\n'],
    [{ value: '' }, ''],
  ])('prints the barcode %j', async (barcode, bytes) => {
    await printLabels(job([item({ barcode, price_display: 'Rp 1' })], { show_price: false }));
    expect(paper.text).toBe(`${INIT}${CENTRE}Teh\r\n${bytes}${GAP}`);
  });

  test('reports a failure if there are no labels, or if the printer stops responding', async () => {
    expect(await printLabels(job([]))).toEqual({ ok: false, reason: 'failed' });
    expect(paper.text).toBe('');
    // The first write succeeds and the second fails. The printer is connected by then, so the
    // reason is 'failed' and not 'connect'.
    KorvantaPrinter.write.mockResolvedValueOnce().mockRejectedValueOnce(new Error('Gone'));
    expect(await printLabels(job([item({})]))).toMatchObject({ ok: false, reason: 'failed' });
  });
});

/*
 * Tests the way from typed rows to a label job, the printed HTML and the exported list, and the
 * handling of the back end's responses. Only the API client is mocked, so unwrapping a response
 * and choosing an error text run as they do in the app. The helpers `row`, `item` and `page` build
 * minimal input, and the tests override the fields that matter to them.
 */
import { apiRequest } from '@/core/api/client';
import { ApiError } from '@/core/api/envelope';
import type { LabelItem, LabelRenderData, LabelTemplate } from '@/lib/labels/records';
import { readSvgBarcode } from '@/testing/readBarcode';
import { assignBarcodes, fetchRenderData } from './api';
import { labelErrorMessage } from './errors';
import { DEFAULT_OPTIONS, jobOf, type LabelRow, labelsCsv, templateInUse } from './labelJob';
import { buildLabelsHtml } from './labelsHtml';

jest.mock('@/core/api/client');

/**
 * Has neither `page` nor `rows`, so its page size comes from the label and its margins.
 */
const ROLL: LabelTemplate = { id: 'roll', label: { width_mm: 50.8, height_mm: 25.4 } };
/**
 * 3 columns by 8 rows give the 24 cells that limit the start position in the tests below.
 */
const SHEET: LabelTemplate = { ...ROLL, id: 'a4', kind: 'SHEET', page: { width_mm: 210, height_mm: 297 }, columns: 3, rows: 8 };
const row = (changes?: Partial<LabelRow>): LabelRow => ({
  id: '1:0',
  productId: 1,
  variantId: null,
  name: 'Teh',
  variantName: null,
  copies: '1',
  expiry: '',
  ...changes,
});
const item = (changes?: Partial<LabelItem>): LabelItem => ({ index: 0, product_id: 1, name: 'Teh', copies: 1, ...changes });
const page = (items: LabelItem[], changes?: Partial<LabelRenderData>) => buildLabelsHtml({ template: ROLL, items, ...changes });
/**
 * Splitting at the body leaves out the title and the CSS. Entities stay escaped in the result, so
 * a test can see whether a name was escaped.
 */
const textsOf = (html: string) => html.split('<body>')[1].match(/(?<=>)[^<]+/g);

describe('the label job', () => {
  test('sends the typed values without extra spaces', () => {
    const rows = [row({ copies: '', expiry: '  ' }), row({ variantId: 4, copies: '499', expiry: ' EXP ' })];
    // The unknown id `gone` falls back to the roll, which has no start position. `toStrictEqual`
    // also fails on keys that are present but undefined, so blank expiry text must leave no key
    // behind.
    expect(jobOf(rows, templateInUse([ROLL, SHEET], 'gone'), DEFAULT_OPTIONS)).toStrictEqual({
      items: [
        { product_id: 1, copies: 1 },
        { product_id: 1, product_variant_id: 4, copies: 499, expiry_text: 'EXP' },
      ],
      template: 'roll',
      on_missing_barcode: 'error',
      on_invalid_barcode: 'error',
      show_price: true,
      show_shop_name: false,
    });
    // The first two rows already add up to 500 copies, so a third row exceeds the limit.
    expect(jobOf([...rows, row()], ROLL, DEFAULT_OPTIONS)).toBeNull();
  });

  // An undefined `rows` replaces the 8 of the sheet, so the number of cells is unknown and only
  // cell 1 can be sent.
  test.each([
    ['30', 8, 24],
    ['5', 8, 5],
    ['0', 8, 1],
    ['', 8, 1],
    ['2', undefined, 1],
  ])('a start at cell %p (rows of the sheet, if known: %p) is sent as %p', (start, rows, sent) => {
    expect(jobOf([row()], { ...SHEET, rows }, { ...DEFAULT_OPTIONS, start })?.start_position).toBe(sent);
  });

  test('a product name in the exported list cannot run as a formula', () => {
    const barcode = { value: '123', symbology: 'EAN13', forced_code128: true };
    expect(labelsCsv([item({ name: '=1+1', variant_name: '@a, b', sku: '=A1', barcode, price: 0 })])).toBe(
      `name,variant,sku,barcode,symbology,price,copies\n'=1+1,"'@a, b",'=A1,123,CODE128,0,1`,
    );
  });
});

describe('the printed page', () => {
  test('a roll has one page for each copy, as large as the label with its margins', () => {
    // This template is of kind SHEET but has no page size, so it prints as a roll and ignores
    // `pages`. The width is 50.8 + 0.1 + 0.2 = 51.1 mm. The missing bottom margin and the top
    // margin that isn't a number add nothing, so the height stays 25.4 mm.
    const template = { ...ROLL, kind: 'SHEET', zones: ['name'], margins_mm: { left: 0.1, right: 0.2, top: '"><i>' as never } };
    const html = page([item({ name: 'A', copies: 2 }), item({ name: "<B's>" })], { template, pages: [[1]] });
    expect(textsOf(html)).toEqual(['A', 'A', '&lt;B&#39;s&gt;']);
    expect(html).toContain('@page{size:51.1mm 25.4mm;margin:0}');
    expect(html).not.toContain('<i>');
  });

  test('a sheet has its labels in the cells that the back end has chosen, and the other cells stay empty', () => {
    // The entries of `pages` are item indexes, and null is an empty cell. `copies: 9` has no
    // effect here, because the pages alone decide how often a label appears.
    const html = page([item({ name: 'A', copies: 9 }), item({ name: 'B' })], { template: SHEET, pages: [[0, null, 1], [1]] });
    // The pattern collects page starts, names and empty cells in document order, so the array
    // checks both the page and the cell of each label.
    expect(html.match(/(?<=>)[AB](?=<)|25\.4mm"><\/div>|<section/g)).toEqual([
      '<section',
      'A',
      '25.4mm"></div>',
      'B',
      '<section',
      'B',
    ]);
    expect(html).toContain('@page{size:210mm 297mm;margin:0}');
  });

  // In the second case the expiry and the note take the place of the SKU. In the last one the shop
  // name is known but not shown, because `show_shop_name` is absent.
  test.each<[Partial<LabelItem>, Partial<LabelRenderData>, string[]]>([
    [{ price_display: 'Rp 5', unit: 'kg', variant_name: 'L', sku: 'T-1' }, {}, ['Rp 5 / kg', 'Teh', 'L', 'T-1']],
    [{ price_display: 'Rp 5', expiry_text: 'EXP', note: 'Baru', sku: 'T-1' }, { show_price: false }, ['Teh', 'EXP · Baru']],
    [{}, { shop: { name: 'Melati', show_shop_name: true } }, ['Teh', 'Melati']],
    [{}, { shop: { name: 'Melati' } }, ['Teh']],
  ])('the label of an item with %j and the options %j shows %j', (fields, data, expectedText) => {
    // `logo` is a zone that the page doesn't draw, so it must leave no text and cause no error.
    const template = { ...ROLL, zones: ['price', 'logo', 'name', 'variant'] };
    expect(textsOf(page([item(fields)], { template, ...data }))).toEqual(expectedText);
  });

  // The value ending in 6 has a wrong check digit for EAN-13. It can be drawn as Code 128 if that
  // is forced; otherwise its text appears without bars. Status MISSING gives the dash of the
  // replacement box.
  test.each([
    [{ value: '5901234123457', status: 'OK' }, '5901234123457', 'EAN_13'],
    [{ value: '5901234123456', status: 'BAD', forced_code128: true }, '5901234123456', 'CODE_128'],
    [{ value: '5901234123456', status: 'OK' }, '5901234123456', undefined],
    [{ value: '5901234123457', status: 'MISSING' }, '-', undefined],
  ])('the barcode %j shows %p, and its bars have the format %p (undefined: no bars)', (barcode, shown, format) => {
    const html = page([item({ barcode: { symbology: 'EAN13', ...barcode } })]);
    expect(textsOf(html)).toEqual(['Teh', shown]);
    // Reading the drawn bars back checks the encoded value itself, not just that there is an SVG.
    expect(html.includes('<svg') ? readSvgBarcode(html) : 'no bars').toEqual(format ? { text: shown, format } : 'no bars');
  });
});

describe("the back end's responses", () => {
  const request = jest.mocked(apiRequest);
  // Resetting also drops queued responses. The case with 30 responses uses only 20, and the other
  // ten would otherwise answer requests of the next test.
  beforeEach(() => request.mockReset());

  // The cases cover the three ways to stop: a batch that assigns nothing, no barcodes remaining,
  // and the limit of 20 requests, which gives 20 × 10 = 200.
  test.each([
    [
      [
        [50, 9],
        [50, 9],
        [0, 9],
      ],
      3,
      100,
    ],
    [[[7, 0]], 1, 7],
    [Array(30).fill([10, 9]), 20, 200],
  ])('missing barcodes are assigned batch by batch, with at most 20 requests (%#)', async (responses, calls, count) => {
    for (const [assigned_count, remaining_missing] of responses)
      request.mockResolvedValueOnce({ data: { assigned_count, remaining_missing } });
    expect(await assignBarcodes({ all_missing: true })).toBe(count);
    expect(request).toHaveBeenCalledTimes(calls);
  });

  // The mocked response stays in place for both calls, so a refused assignment must reject too
  // instead of counting as 0 assigned barcodes.
  test('a refusal with status 200 is an error', async () => {
    request.mockResolvedValue({ status: false, code: 'NOTHING_TO_RENDER', data: {} });
    const error = await fetchRenderData(jobOf([row()], ROLL, DEFAULT_OPTIONS)!).catch((error) => error);
    expect(labelErrorMessage(error, 'en')).toMatch(/^Nothing to print/);
    await expect(assignBarcodes({ product_ids: [1] })).rejects.toThrow();
  });

  // A known code is matched in any letter case and goes before the status, so 403 with
  // `VARIANT_REQUIRED` asks for a variant. With an unknown code, 403 gives the text about the
  // role, 409 shows the message of the back end, and an error without code and message gets the
  // generic text.
  test.each([
    [422, 'label_limit_exceeded', 'x', /500 .* is -\./],
    [403, 'VARIANT_REQUIRED', 'x', /^Choose a variant/],
    [403, 'OTHER', 'x', /^Your role/],
    [409, 'OTHER', 'Sibuk', /^Sibuk$/],
    [500, '', '', /could not be prepared/],
  ])('the text for an error with status %p, code %p and message %p matches %p', (status, code, message, expectedText) => {
    expect(labelErrorMessage(new ApiError(message, status, { code }), 'en')).toMatch(expectedText);
  });
});

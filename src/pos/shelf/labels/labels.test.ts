/*
 * Tests the barcodes and the label document through their output. Barcodes are drawn as SVG and
 * read back, so encoding and drawing are checked together, and the document is searched as text.
 * `item` and `job` supply the minimum data, so each test names only the fields it depends on.
 */
import type { LabelItem, LabelRenderData } from '@/lib/labels/records';
import { readSvgBarcode } from '@/testing/readBarcode';
import { encodeBarcode, gs1CheckDigit, modulesToSvg } from './labelBarcode';
import { buildLabelsHtml } from './labelDocument';

const item = (more: Partial<LabelItem>): LabelItem => ({ index: 0, product_id: 1, name: 'Teh', copies: 1, ...more });
const job = (items: LabelItem[], more?: Partial<LabelRenderData>): LabelRenderData => ({ template: { id: 't' }, items, ...more });

describe('barcodes', () => {
  // The second value has a wrong check digit and the fourth has too few digits for EAN-13, so both
  // become Code 128. Its length is 11 modules for each character, the start and the check symbol,
  // plus 13 for the stop: 8 characters give 10 * 11 + 13 = 123.
  test.each([
    ['8990000000013', 'ean13', 'EAN_13', 95],
    ['8990000000014', 'EAN13', 'CODE_128', 178],
    [96385074, 'EAN8', 'EAN_8', 67],
    ['96385074', 'EAN13', 'CODE_128', 123],
    ['k'.repeat(60), null, 'CODE_128', 695],
  ])('the value %p encoded as %p can be read back as %s', (value, symbology, format, length) => {
    const modules = encodeBarcode({ value, symbology });
    expect(modules).toHaveLength(length);
    expect(readSvgBarcode(modulesToSvg(modules))).toEqual({ text: String(value), format });
  });

  test.each(['', null, 'é', 'a\tb', '🙂'])('the value %p has no barcode', (value) => expect(encodeBarcode({ value })).toBeNull());

  test('the check digit is right, and the bars have margins', () => {
    expect(gs1CheckDigit(899000000001)).toBe(3);
    // Four modules and two margins of 10 make 24, and the bar at index 1 moves to 11.
    expect(modulesToSvg('0110')).toMatch(
      /viewBox="0 0 24 1".* width="100%" height="14mm".*><rect x="11" y="0" width="2" height="1"\/><\/svg>/,
    );
  });
});

describe('the document', () => {
  test('has a page break between the labels of a roll, and escapes all texts', () => {
    // The width is markup instead of a number, and the page must still get a width of 50.8mm. The
    // padding of 0 must not be replaced by a default.
    const template = { id: 't', label: { width_mm: '1"><script>' as never, height_mm: 30 }, padding_mm: 0 };
    const html = buildLabelsHtml(
      job([item({ name: '<b>&', copies: 2 }), item({ copies: 3, barcode: { value: 'P-1' } })], { template }),
    );
    // 2 + 3 copies make 5 labels, and only the 3 copies with a barcode have a text under it.
    expect(html.match(/class="label" style="padding:0mm"/g)).toHaveLength(5);
    expect(html.match(/break-after:page/g)).toHaveLength(4);
    expect(html.match(/class="bt"/g)).toHaveLength(3);
    expect(html).toContain('@page{size:50.8mm 30mm;margin:0}');
    expect(html).toContain('max-height:21.6pt">&lt;b&gt;&amp;<');
    expect(html).not.toContain('script');
  });

  test('places the labels of a sheet in the order of `pages`, with gaps for null', () => {
    // The 9 copies have no effect here, because `pages` alone decides what is placed: item 0, a
    // gap, item 1.
    const items = [item({ name: 'Satu', copies: 9, price_display: 'Rp 1' }), item({ name: 'Dua' })];
    const html = buildLabelsHtml(job(items, { template: { id: 't', kind: 'SHEET' }, pages: [[0, null, 1]], show_price: false }));
    expect(html.match(/Satu|Dua|Rp 1|25.4mm"><\/div>/g)).toEqual(['Satu', '25.4mm"></div>', 'Dua']);
    expect(html).toContain('@page{size:210mm 297mm');
  });
});

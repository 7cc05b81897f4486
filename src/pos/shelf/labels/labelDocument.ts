/*
 * Turns label data into one printable HTML document. `buildLabelsHtml` chooses between sheets and
 * single labels, and draws each label with `labelHtml`, which puts the shop name first, then the
 * zones in the template's order, then the expiry text and note. Texts are escaped on the way in,
 * while the barcode is inserted as SVG markup.
 */
import { expandLabels, isSheet, layoutOf, sheetCss, sheetsHtml, sizeCss, tidy } from '@/lib/labels/layout';
import type { LabelItem, LabelRenderData, LabelTemplate } from '@/lib/labels/records';
import { escapeHtml, htmlDocument } from '@/lib/text/html';
import { encodeBarcode, modulesToSvg } from './labelBarcode';

/** The title of the document, in every language. */
const TITLE = 'Labels';

/**
 * A falsy text gives no element at all, so callers can pass a condition and a text joined by `&&`.
 */
const textLine = (text: unknown, points: number, className?: string) =>
  text ? `<div${className ? ` class="${className}"` : ''} style="font-size:${points}pt">${escapeHtml(text)}</div>` : '';

export function labelHtml(item: LabelItem, template: LabelTemplate, { shop, show_price }: LabelRenderData): string {
  const { fonts, barcode, zones, name_max_lines, padding_mm } = layoutOf(template);

  function zoneHtml(name: string) {
    switch (name) {
      case 'name': {
        // Limits the name to whole lines: 9pt and 2 lines give 9 * 1.2 * 2 = 21.6pt. The factor is
        // slightly above the line height of 1.15 in the style sheet, so the last line is not cut.
        const style = `font-size:${fonts.name_pt}pt;max-height:${tidy(fonts.name_pt * 1.2 * name_max_lines)}pt`;
        return `<div class="name" style="${style}">${escapeHtml(item.name)}</div>`;
      }
      case 'variant':
        return textLine(item.variant_name, fonts.variant_pt);
      case 'barcode': {
        const svg = modulesToSvg(encodeBarcode(item.barcode), { heightMm: barcode.height_mm });
        const value = textLine(barcode.show_text && String(item.barcode?.value), fonts.barcode_text_pt, 'bt');
        // A value that cannot be encoded gives an empty `svg`, which also drops the text below it.
        // Without this check, a missing barcode would print the word "undefined".
        return svg && `<div class="bc">${svg}</div>${value}`;
      }
      case 'price':
        // Only an explicit false hides the price; a missing setting shows it.
        return textLine(show_price !== false && item.price_display, fonts.price_pt, 'price');
      default:
        return '';
    }
  }

  const head = textLine(shop?.show_shop_name && shop.name, fonts.shop_pt);
  const foot = textLine(item.expiry_text, fonts.sku_pt) + textLine(item.note, fonts.sku_pt);
  return `<div class="label" style="padding:${padding_mm}mm">${head}${zones.map(zoneHtml).join('')}${foot}</div>`;
}

/** Returns the labels as an HTML document: with one page per sheet, or one page per label on a roll. */
export function buildLabelsHtml(data: LabelRenderData): string {
  const layout = layoutOf(data.template);
  const drawLabel = (item: LabelItem) => labelHtml(item, data.template, data);
  // A sheet template without a `pages` list is printed like a roll, with one label per page and
  // the page size of a label.
  const onSheets = isSheet(data.template) && Array.isArray(data.pages);
  const pages = onSheets ? sheetsHtml(data, drawLabel) : expandLabels(data).map(drawLabel);
  const { width_mm, height_mm } = onSheets ? layout.page : layout.label;
  const style = onSheets ? `${sheetCss(layout)};overflow:hidden;` : '';
  // The last page gets no page break, which could otherwise add an empty page: 5 pages have 4
  // breaks.
  return htmlDocument({
    title: TITLE,
    css:
      '*{box-sizing:border-box}body{margin:0;font-family:Arial,Helvetica,sans-serif;color:#000}' +
      `.label{${sizeCss(layout.label)};overflow:hidden;display:flex;flex-direction:column;justify-content:space-between;` +
      'text-align:center;line-height:1.15}.name{font-weight:700;overflow:hidden}.price{font-weight:700}' +
      `.bc,.bc svg{display:block}.bt{letter-spacing:.5px}@page{size:${width_mm}mm ${height_mm}mm;margin:0}`,
    body: pages.map((page, i) => `<div style="${style}${i < pages.length - 1 ? 'break-after:page' : ''}">${page}</div>`).join(''),
  });
}

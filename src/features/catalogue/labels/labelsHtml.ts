/*
 * Builds the HTML document from which labels are printed. `buildLabelsHtml` resolves the layout
 * once, chooses between sheets and a roll, and has `labelHtml` draw each label as a stack of zones
 * with a foot below. Empty parts are returned as empty strings, so they can be joined without
 * checks. Sizes are in millimetres and fonts in points, so that the print keeps its real
 * dimensions.
 */
import { barsOf } from '@/lib/barcode/bars';
import { expandLabels, isSheet, layoutOf, pageCss, sheetCss, sheetsHtml, sizeCss, tidy } from '@/lib/labels/layout';
import {
  barcodeText,
  drawingSymbology,
  isDrawable,
  type LabelItem,
  type LabelLayout,
  type LabelRenderData,
} from '@/lib/labels/records';
import { escapeHtml, htmlDocument } from '@/lib/text/html';
import { footText, PROBLEM_RED, priceText } from './labelTexts';

const ONE_LINE = 'white-space:nowrap;overflow:hidden;text-overflow:ellipsis';

/**
 * Inserts `html` as it is, so the caller must escape any text in it. `textLine` does so for plain
 * content.
 */
const div = (style: string, html: string) => `<div style="${style}">${html}</div>`;
const textLine = (points: number, style: string, content: unknown) => div(`font-size:${points}pt;${style}`, escapeHtml(content));

/** Returns a barcode as an SVG that fills the width. Returns an empty text if the value cannot be encoded. */
export function barcodeSvg(value: string, symbology: string | null, heightMm: number): string {
  // `bars.total` and the rectangles use the same unit, which the view box maps to the full width.
  // `preserveAspectRatio="none"` lets width and height stretch independently, so the bars fill the
  // space whatever their number.
  const bars = barsOf(value, symbology);
  if (!bars) return '';
  // Let the drawing overflow, because browsers clip at whole pixels and would cut off a part of the last bar.
  return (
    `<svg viewBox="0 0 ${bars.total} 10" preserveAspectRatio="none" shape-rendering="crispEdges" ` +
    `style="display:block;overflow:visible;width:100%;height:${heightMm}mm">` +
    `${bars.rects.map(([x, width]) => `<rect x="${x}" y="0" width="${width}" height="10" fill="#000"/>`).join('')}</svg>`
  );
}

/**
 * The quiet zone is padding on both sides of the bars, so a wider zone leaves less width for the
 * bars themselves.
 */
function barcodeBlock({ barcode }: LabelItem, { barcode: { height_mm, quiet_zone_mm, show_text }, fonts }: LabelLayout) {
  // The box takes the height of the missing bars, so the other zones keep roughly their places.
  if (!isDrawable(barcode)) {
    const boxStyle = `border:0.2mm dashed ${PROBLEM_RED};color:${PROBLEM_RED};text-align:center`;
    return div(`height:${height_mm}mm;font-size:${fonts.sku_pt}pt;${boxStyle}`, '-');
  }
  // The value is printed even if `barcodeSvg` returns an empty text, so a value that cannot be
  // encoded still appears as text without bars.
  const value = barcodeText(barcode);
  const bars = div(`padding:0 ${quiet_zone_mm}mm`, barcodeSvg(value, drawingSymbology(barcode), height_mm));
  const valueLine = textLine(
    fonts.barcode_text_pt,
    'line-height:1;text-align:center;letter-spacing:.08em;font-family:monospace',
    value,
  );
  return `<div>${bars}${show_text ? valueLine : ''}</div>`;
}

function footBlock(item: LabelItem, { fonts }: LabelLayout, { shop }: LabelRenderData) {
  // The shop name needs both the flag and a name. If there is no other foot text, its empty span
  // stays in the row, so that `space-between` still pushes the shop name to the right.
  const [footer, shopName] = [footText(item), shop?.show_shop_name && shop.name];
  if (!footer && !shopName) return '';
  return div(
    `font-size:${fonts.sku_pt}pt;line-height:1.05;display:flex;justify-content:space-between;gap:1mm`,
    `<span style="${ONE_LINE}">${escapeHtml(footer)}</span>` +
      (shopName ? `<span style="font-size:${fonts.shop_pt}pt;white-space:nowrap">${escapeHtml(shopName)}</span>` : ''),
  );
}

function labelHtml(item: LabelItem, layout: LabelLayout, data: LabelRenderData) {
  const { fonts, name_max_lines } = layout;
  // Only an explicit `false` hides the price, so data without `show_price` shows it.
  const price = data.show_price === false ? '' : priceText(item);

  // The order of `layout.zones` is the order on the label. An unknown zone name draws nothing, so
  // a template may list zones that aren't supported here.
  function zoneHtml(name: string) {
    switch (name) {
      case 'name': {
        // The height limit is the number of lines times the line height, so 2 lines give 2.2em and
        // the third line is cut off. Change both values of 1.1 together.
        const style = `font-weight:700;line-height:1.1;max-height:${tidy(name_max_lines * 1.1)}em;overflow:hidden`;
        return textLine(fonts.name_pt, style, item.name);
      }
      case 'variant':
        return item.variant_name ? textLine(fonts.variant_pt, `line-height:1.1;${ONE_LINE}`, item.variant_name) : '';
      case 'price':
        return price && textLine(fonts.price_pt, 'font-weight:800;line-height:1.05', price);
      case 'barcode':
        return barcodeBlock(item, layout);
      default:
        return '';
    }
  }

  // With `border-box` the padding lies inside the label size, so it doesn't make the label larger
  // than its place on the page.
  const style =
    `${sizeCss(layout.label)};padding:${layout.padding_mm}mm;box-sizing:border-box;overflow:hidden;display:flex;` +
    'flex-direction:column;justify-content:space-between;gap:.5mm;font-family:Arial,Helvetica,sans-serif;color:#000;background:#fff';
  return `<div class="lbl" style="${style}">${layout.zones.map(zoneHtml).join('')}${footBlock(item, layout, data)}</div>`;
}

const rollPage = ({ label, margins_mm: { top, right, bottom, left } }: LabelLayout) => ({
  width_mm: tidy(label.width_mm + left + right),
  height_mm: tidy(label.height_mm + top + bottom),
});

/** Returns a complete HTML document that prints at actual size: one page per sheet, or one page per label of a roll. */
export function buildLabelsHtml(data: LabelRenderData): string {
  const layout = layoutOf(data.template);
  const drawLabel = (item: LabelItem) => labelHtml(item, layout, data);
  // All three conditions are needed. A sheet template without a page size, or data without a list
  // of pages, is printed like a roll.
  const onSheets = isSheet(data.template) && data.template.page && Array.isArray(data.pages);
  const size = onSheets ? layout.page : rollPage(layout);
  const style = onSheets ? sheetCss(layout) : pageCss(size, layout.margins_mm);
  // On sheets, `pages` decides where and how often a label appears. On a roll, `copies` does: an
  // item with 2 copies gives two pages.
  const pages = onSheets ? sheetsHtml(data, drawLabel) : expandLabels(data).map(drawLabel);
  return htmlDocument({
    title: 'Labels',
    css:
      `@page{size:${size.width_mm}mm ${size.height_mm}mm;margin:0}html,body{margin:0;background:#fff}` +
      // Without this rule, the printer adds an empty page. `!important` overrides the inline style below.
      '.page:last-child{break-after:auto!important}',
    body: pages.map((page) => `<section class="page" style="${style};break-after:page">${page}</section>`).join(''),
  });
}

import { BARCODE_SERVICE } from '@/lib/links/addresses';
import { escapeHtml, htmlDocument } from '@/lib/text/html';

type Field =
  | `${'sender' | 'recipient'}${'Name' | 'Phone' | 'Address'}`
  | 'recipientArea'
  | 'logoUrl'
  | 'courierLogoUrl'
  | 'courierName'
  | 'serviceName'
  | 'waybillId'
  | 'orderNumber'
  | 'createdAt'
  | 'routingCode'
  | 'totalQuantity'
  | 'totalWeightKg'
  | 'codValue'
  | 'note'
  | 'shopUrl';
export type ShippingLabelData = Partial<Record<Field, string>> & { itemSummary?: string[] };

export const NONE = 'Tidak Ada';

export const hasDisplayValue = (value: unknown): boolean => !['', '-'].includes(String(value ?? '').trim());

// If a picture does not load, the text in `img::after` covers the browser's broken-picture icon.
const CSS = `@page{size:A6 portrait;margin:6mm}
*{box-sizing:border-box;-webkit-print-color-adjust:exact;print-color-adjust:exact}
body{margin:0;background:#fff;color:#111827;font:9px/1.4 Arial,Helvetica,sans-serif;overflow-wrap:anywhere}
.label{max-width:390px;margin:0 auto;border:1px solid #9ca3af}
.label>*+*{border-top:1px solid #9ca3af}
.row{display:grid;grid-template-columns:1fr 1fr}.row>*+*{border-left:1px solid #9ca3af}
.cell{display:grid;place-items:center;padding:6px;font-size:10px;text-align:center}
.box{padding:6px}
.top{grid-template-columns:116px 1fr;min-height:58px}.top .cell{padding:4px}
img{display:block;position:relative;object-fit:contain}
img::after{content:attr(data-words);position:absolute;inset:0;display:grid;place-items:center;background:#fff;font-size:13px;font-weight:700}
.muted{color:#6b7280}
.bars{height:58px;border:1px solid #000}.bars img{width:100%;height:100%;object-fit:fill}
.waybill{margin-top:4px;font-size:10px;text-align:center}
.route{background:#000;color:#fff;font-size:11px;font-weight:700;letter-spacing:1px}
.addresses{min-height:120px}.name{font-size:10px;font-weight:700;text-transform:uppercase}
.goods{display:grid;grid-template-columns:88px 1fr}.goods b{font-weight:800}
.shop{padding:6px;color:#374151;font-size:8px;text-align:center}`;

const div = (className: string, ...inner: string[]) => `<div class="${className}">${inner.join('')}</div>`;
const line = (text?: string, className = '') => div(className, escapeHtml(text));
const cell = (text: string) => line(text, 'cell');
const bold = (text: string) => `<b>${text}</b>`;
const picture = (address: string, alt: string, fallbackText?: string, size = '') =>
  `<img src="${escapeHtml(address)}" alt="${escapeHtml(alt)}" data-words="${escapeHtml(fallbackText)}" ${size}>`;

/** Returns an A6 page for the parcel. Its texts do not follow the till's language, because Indonesian couriers read them. */
export function buildShippingLabelHtml(data: ShippingLabelData): string {
  const { logoUrl, courierLogoUrl, orderNumber = '', createdAt = '', itemSummary } = data;
  const waybill = data.waybillId?.trim() ?? '';
  const barcode = `${BARCODE_SERVICE}barcode.ashx?data=${encodeURIComponent(waybill)}&code=Code128&dpi=96&dataseparator=`;
  const courierLogo = courierLogoUrl && picture(courierLogoUrl, 'Courier logo', data.courierName, 'width="106" height="38"');
  const shopLogo = logoUrl && picture(logoUrl, 'Shop logo', data.senderName, 'width="140" height="44"');
  const address = (heading: string, name?: string, ...rest: (string | undefined)[]) =>
    div('box', bold(heading), line(name, 'name'), ...rest.map((text) => line(text)));

  const body = div(
    'label',
    div('row top', div('cell', courierLogo || line('Courier', 'muted')), div('cell', shopLogo || line('Logo Toko', 'muted'))),
    div(
      'box',
      div('bars', waybill && picture(barcode, `Barcode ${waybill}`, waybill)),
      line(`Nomor Resi - ${waybill}`, 'waybill'),
    ),
    div('row', cell(`Order : ${orderNumber}`), cell(`Tanggal : ${createdAt}`)),
    div('row', cell(`Nilai COD: ${data.codValue || NONE}`), cell(`Jenis Layanan: ${data.serviceName || '-'}`)),
    div(
      'row',
      line(data.routingCode || '-', 'cell route'),
      div('row', cell(`Quantity : ${data.totalQuantity || '1 Pcs'}`), cell(`Weight : ${data.totalWeightKg || '0.5 Kg'}`)),
    ),
    div(
      'row addresses',
      address('Alamat Penerima:', data.recipientName, data.recipientPhone, data.recipientAddress, data.recipientArea),
      address('Alamat Pengirim:', data.senderName, data.senderPhone, data.senderAddress),
    ),
    div(
      'box goods',
      bold('Jenis Barang :'),
      div('', ...(itemSummary?.length ? itemSummary : ['Package']).map((item) => line(item))),
    ),
    div('box goods', bold('Catatan :'), line(data.note || NONE)),
    line(data.shopUrl, 'shop'),
  );
  return htmlDocument({ title: orderNumber, css: CSS, body });
}

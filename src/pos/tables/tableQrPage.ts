import { qrSvg } from '@/lib/barcode/qr';
import { escapeHtml, htmlDocument } from '@/lib/text/html';

const CSS = `
body{margin:0;min-height:100vh;display:flex;align-items:center;justify-content:center;font-family:system-ui,sans-serif;color:#0f172a}
.card{padding:32px 40px;border:1px solid #e2e8f0;border-radius:16px;text-align:center}
h1{margin:0 0 2px;font-size:22px}
p{margin:0;font-size:13px;color:#64748b}
img{display:block;margin:20px auto}
.address{max-width:320px;margin:0 auto;font-size:12px;word-break:break-all}
@media print{.card{border:0}}`;

type Card = { table: string; shop?: string | null; address: string };

/** The printed card for a table. Its texts are always English, whatever the language of the till. */
export function tableQrPage({ table, shop, address }: Card): string {
  const name = `Table ${table}`;
  const code = `data:image/svg+xml;base64,${btoa(qrSvg(address, 220, 14))}`;
  const card = [
    shop ? `<p>${escapeHtml(shop)}</p>` : '',
    `<h1>${escapeHtml(name)}</h1>`,
    '<p>Scan to open the ordering page</p>',
    `<img src="${code}" alt="Table QR code" width="320" height="320">`,
    `<p class="address">${escapeHtml(address)}</p>`,
  ];
  return htmlDocument({ title: `QR - ${name}`, css: CSS, body: `<div class="card">${card.join('')}</div>` });
}

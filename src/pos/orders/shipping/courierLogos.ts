import { PLATFORM_MEDIA } from '@/lib/links/addresses';
import { escapeHtml } from '@/lib/text/html';

export type CourierLogoPreset = { logoUrl: string | null; label: string; sublabel: string; bg: string; fg: string };

const WHITE = '#FFFFFF';

/** The known couriers. The first code of each is also the name of its logo file. */
const COURIERS: [codes: string[], label: string, sublabel: string, bg: string][] = [
  [['jne'], 'JNE', 'Express Across Nation', '#E53935'],
  [['jnt'], 'J&T', 'Express', '#E11D48'],
  [['sicepat'], 'SiCepat', 'Ekspres', '#EF4444'],
  [['anteraja'], 'AnterAja', 'Logistics', '#E11D48'],
  [['tiki'], 'TIKI', 'JNE Group', '#1D4ED8'],
  [['pos', 'posindonesia'], 'POS', 'Indonesia', '#4945FF'],
  [['sap'], 'SAP', 'Express Courier', '#7C3AED'],
  [['ninja', 'ninjaxpress'], 'Ninja', 'Xpress', '#DC2626'],
  [['lion', 'lionparcel'], 'Lion', 'Parcel', '#BE123C'],
  [['idexpress'], 'ID', 'Express', '#2563EB'],
  [['wahana'], 'WAHANA', 'Prestasi', '#16A34A'],
  [['first', 'firstlogistics'], 'FIRST', 'Logistics', '#0F766E'],
  [['grab'], 'Grab', 'Express', '#16A34A'],
  [['gojek'], 'Gojek', 'GoSend', '#111827'],
];

export const COURIER_LOGO_PRESETS = new Map<string, CourierLogoPreset>(
  COURIERS.flatMap(([codes, label, sublabel, bg]) =>
    codes.map(
      (code) => [code, { logoUrl: `${PLATFORM_MEDIA}couriers/${codes[0]}.png`, label, sublabel, bg, fg: WHITE }] as const,
    ),
  ),
);

/** Normalises a courier code: "J&T" becomes "jnt". */
const keyOf = (code: string) =>
  code
    .toLowerCase()
    .replace('&', 'n')
    .replace(/[^a-z0-9]/g, '');

export function getCourierLogoPreset(code = '', name = ''): CourierLogoPreset {
  const label = (name || code || 'Courier').slice(0, 12);
  return COURIER_LOGO_PRESETS.get(keyOf(code)) ?? { logoUrl: null, label, sublabel: 'Delivery', bg: '#334155', fg: WHITE };
}

/** Returns the address of the courier's logo. If there is no logo, returns a drawn badge with the courier's name. */
export function buildCourierLogoDataUrl(code = '', name = ''): string {
  const { logoUrl, label, sublabel, bg, fg } = getCourierLogoPreset(code, name);
  const text = `x="90" text-anchor="middle" font-family="Arial, Helvetica, sans-serif" fill="${fg}"`;
  const badge = `<svg xmlns="http://www.w3.org/2000/svg" width="180" height="56" viewBox="0 0 180 56">
<rect width="180" height="56" rx="10" fill="${bg}"/><rect x="4" y="4" width="172" height="48" rx="8" fill="#FFFFFF" opacity="0.1"/>
<text ${text} y="25" font-size="22" font-weight="700">${escapeHtml(label)}</text>
<text ${text} y="42" font-size="11" opacity="0.9">${escapeHtml(sublabel)}</text></svg>`;
  return logoUrl ?? `data:image/svg+xml;utf8,${encodeURIComponent(badge)}`;
}

import type { Pair } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';

type BottomTab = { name: string; href: string; icon: string; label: Pair };

/** The items of the tab bar, in its order. `name` is the route's name in the tab group. */
export const bottomTabs: BottomTab[] = [
  { name: 'index', href: '/', icon: 'home', label: { en: 'Home', id: 'Beranda' } },
  { name: 'sales', href: '/sales', icon: 'file-text', label: { en: 'Orders', id: 'Pesanan' } },
  { name: 'products', href: '/products', icon: 'package', label: { en: 'Products', id: 'Produk' } },
  { name: 'shop', href: '/shop', icon: 'more-horizontal', label: { en: 'More', id: 'Lainnya' } },
];

/** The raised button in the middle of the bar. */
export const aiAction = { href: '/ask-ai', icon: 'star', label: 'Korvanta AI' } as const;

/** What the floating bar takes at the bottom of a tab page, without the safe area: 22 above it, the bar's 66, 14 below. */
export const TAB_BAR_SPACE = 102;

/** Tab pages whose title is not the word in the bar. */
const TITLES: Record<string, Pair> = {
  '/reports': { en: 'Reports', id: 'Laporan' },
  '/shop': { en: 'Menu', id: 'Menu' },
};

export function tabLabel(path: string, locale: AppLocale): string | null {
  const label = TITLES[path] ?? bottomTabs.find((tab) => tab.href === path)?.label;
  return label?.[locale] ?? null;
}

import type { Pair } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';

type BottomTab = { name: string; href: string; icon: string; label: Pair };

/** The items of the tab bar, from left to right. `name` is the name of the file in `routes/(tabs)`. */
export const bottomTabs: BottomTab[] = [
  { name: 'index', href: '/', icon: 'home', label: { en: 'Home', id: 'Beranda' } },
  { name: 'sales', href: '/sales', icon: 'file-text', label: { en: 'Orders', id: 'Pesanan' } },
  { name: 'products', href: '/products', icon: 'package', label: { en: 'Products', id: 'Produk' } },
  { name: 'shop', href: '/shop', icon: 'more-horizontal', label: { en: 'More', id: 'Lainnya' } },
];

/** The button in the middle of the tab bar. */
export const aiAction = { href: '/ask-ai', icon: 'star', label: 'Korvanta AI' } as const;

/** The height that the floating tab bar covers, without the safe area: a gap of 22, the bar of 66, and a gap of 14. */
export const TAB_BAR_SPACE = 102;

/** The titles of tab pages whose label in the tab bar is different or missing. */
const TITLES: Record<string, Pair> = {
  '/reports': { en: 'Reports', id: 'Laporan' },
  '/shop': { en: 'Menu', id: 'Menu' },
};

export function tabLabel(path: string, locale: AppLocale): string | null {
  const label = TITLES[path] ?? bottomTabs.find((tab) => tab.href === path)?.label;
  return label?.[locale] ?? null;
}

import { CATALOG_SITE, LINK_SITE, PRODUCT_SITE } from '@/lib/links/addresses';
import { storefrontUrl } from '@/lib/links/storefrontUrl';
import '@/texts/storefront/apps';

export type AppCard = {
  name: string;
  desc: string;
  icon: string;
  gradient: [from: string, to: string];
  /** The app is active only after this is set up. */
  dataGate?: 'links' | 'catalog';
  /** A page of the dashboard, or a URL outside it. */
  open: string | ((username: string) => string);
  /** The page where the app is managed. */
  secondary: string;
};

export const APP_CARDS: AppCard[] = [
  {
    name: 'Korvanta Store',
    desc: 'apps.desc.store',
    icon: 'shopping-bag',
    gradient: ['#5b53ff', '#3f37cc'],
    open: (username) => storefrontUrl(username) ?? `${PRODUCT_SITE}/`,
    secondary: '/shop-profile',
  },
  {
    name: 'Korvanta AI',
    desc: 'apps.desc.ai',
    icon: 'star',
    gradient: ['#7c6bff', '#5449ff'],
    open: '/ask-ai',
    secondary: '/ai-settings',
  },
  {
    name: 'Korvanta Link',
    desc: 'apps.desc.link',
    icon: 'link',
    gradient: ['#6366f1', '#4338ca'],
    dataGate: 'links',
    open: (username) => LINK_SITE + username,
    secondary: '/shop-links',
  },
  {
    name: 'Korvanta Catalog',
    desc: 'apps.desc.catalog',
    icon: 'book-open',
    gradient: ['#22b8cf', '#0e7490'],
    dataGate: 'catalog',
    open: (username) => CATALOG_SITE + username,
    secondary: '/shop-catalogs',
  },
  {
    name: 'Korvanta POS',
    desc: 'apps.desc.pos',
    icon: 'monitor',
    gradient: ['#f59e0b', '#ea8a04'],
    open: '/pos',
    secondary: '/pos-config',
  },
];

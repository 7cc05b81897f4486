import type { OnboardingStep } from './onboardingApi';

const BY_KEY: Record<string, string> = {
  shop_profile: '/shop-profile',
  first_product: '/products',
  payment_method: '/payment-methods',
  shipping: '/shipping-options',
  share_link: '/shop-links',
  first_order: '/sales',
};

/** Pages of the web dashboard that the app has too, with the app's paths. */
const BY_WEB_PATH: Record<string, string> = {
  '/shop-config': '/shop-profile',
  ...Object.fromEntries(Object.values(BY_KEY).map((path) => [path, path])),
};

/** Returns the page for a step, or the menu if the app does not know the step. */
export function toMobileOnboardingRoute({ key, href }: Pick<OnboardingStep, 'key' | 'href'>): string {
  const webPath = (href ?? '').replace(/[?#].*/s, '').replace(/\/+$/, '');
  return BY_KEY[key] ?? BY_WEB_PATH[webPath] ?? '/shop';
}

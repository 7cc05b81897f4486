import '@/texts/themes';
import { startTransition, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import { resolveMainColor } from '../theme/colours';
import { MOCK_LABEL_KEYS, type MockContext } from '../theme/records';

export type ShopLook = { locale: AppLocale; mainColor?: string | null; shopName: string; currency: string };

export function buildMockContext({ locale, mainColor, shopName, currency }: ShopLook): MockContext {
  const labels = Object.fromEntries(Object.entries(MOCK_LABEL_KEYS).map(([label, key]) => [label, t(locale, key)]));
  return {
    mainColor: resolveMainColor(mainColor),
    shopName: shopName.trim() || 'Korvanta',
    currency,
    labels: labels as MockContext['labels'],
  };
}

const AT_A_TIME = 4;

/** Sets the `wanted` context for a few more previews, starting with those nearest to `first`. */
function withNextFew(contexts: (MockContext | undefined)[], wanted: MockContext, first: number) {
  const waiting = contexts.flatMap((context, i) => (context === wanted ? [] : i));
  const next = waiting.sort((a, b) => Math.abs(a - first) - Math.abs(b - first)).slice(0, AT_A_TIME);
  return contexts.map((context, i) => (next.includes(i) ? wanted : context));
}

/**
 * Returns the contexts of `count` previews. A changed context reaches only a few previews at a time, starting near `first`, so
 * that neither opening the picker nor typing the shop's name waits for dozens of previews. Until its first turn, a preview has no
 * context.
 */
export function useMockContexts({ locale, mainColor, shopName, currency }: ShopLook, count: number, first = 0) {
  const wanted = useDeferredValue(
    useMemo(() => buildMockContext({ locale, mainColor, shopName, currency }), [locale, mainColor, shopName, currency]),
  );
  const [contexts, setContexts] = useState(() => withNextFew(Array(count).fill(undefined), wanted, first));
  useEffect(() => {
    if (contexts.some((context) => context !== wanted)) startTransition(() => setContexts(withNextFew(contexts, wanted, first)));
  }, [contexts, wanted, first]);
  return contexts;
}

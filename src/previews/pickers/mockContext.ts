/*
 * Turns the shop's details into the context that the mockups draw from, and hands it out to the
 * previews in small batches. Each batch sets state, which runs the effect again, until every entry
 * is the newest context. With 38 previews, that is 4 at the first render and then 9 more passes.
 */
import '@/texts/themes';
import { startTransition, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import { resolveMainColor } from '../theme/colours';
import { MOCK_LABEL_KEYS, type MockContext } from '../theme/records';

export type PreviewShop = { locale: AppLocale; mainColor?: string | null; shopName: string; currency: string };

export function buildMockContext({ locale, mainColor, shopName, currency }: PreviewShop): MockContext {
  const labels = Object.fromEntries(Object.entries(MOCK_LABEL_KEYS).map(([label, key]) => [label, t(locale, key)]));
  return {
    mainColor: resolveMainColor(mainColor),
    shopName: shopName.trim() || 'Korvanta',
    currency,
    labels: labels as MockContext['labels'],
  };
}

const PREVIEWS_AT_A_TIME = 4;

/** Sets the new context for a few more previews, starting with those nearest to `first`. */
function withNextFew(contexts: (MockContext | undefined)[], newContext: MockContext, first: number) {
  // Compares by identity, so a context with equal contents but a new object counts as outdated.
  // The `useMemo` below prevents this while the shop's details stay the same.
  const outdated = contexts.flatMap((context, i) => (context === newContext ? [] : i));
  // For example, if all are outdated and `first` is 20, the batch is 20, 19, 21 and 18.
  const nextIndexes = outdated.sort((a, b) => Math.abs(a - first) - Math.abs(b - first)).slice(0, PREVIEWS_AT_A_TIME);
  return contexts.map((context, i) => (nextIndexes.includes(i) ? newContext : context));
}

/** Updates only a few previews at a time, so that opening the picker and typing the shop's name stay fast. */
export function useMockContexts({ locale, mainColor, shopName, currency }: PreviewShop, count: number, first = 0) {
  const newContext = useDeferredValue(
    useMemo(() => buildMockContext({ locale, mainColor, shopName, currency }), [locale, mainColor, shopName, currency]),
  );
  const [contexts, setContexts] = useState(() => withNextFew(Array(count).fill(undefined), newContext, first));
  useEffect(() => {
    // This check ends the chain of updates; without it, the effect would set a new array for ever.
    if (contexts.some((context) => context !== newContext))
      startTransition(() => setContexts(withNextFew(contexts, newContext, first)));
  }, [contexts, newContext, first]);
  return contexts;
}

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

/**
 * What each of `count` miniatures is drawn with. They take a new context a few at a time, from the top, and have none before
 * their first turn: neither opening a picker nor typing the shop's name beside it waits for dozens of pictures.
 */
export function useMockContexts({ locale, mainColor, shopName, currency }: ShopLook, count: number) {
  const wanted = useDeferredValue(
    useMemo(() => buildMockContext({ locale, mainColor, shopName, currency }), [locale, mainColor, shopName, currency]),
  );
  const [contexts, setContexts] = useState(() => Array.from({ length: count }, (_, i) => (i < AT_A_TIME ? wanted : undefined)));
  useEffect(() => {
    const next = contexts.findIndex((context) => context !== wanted);
    if (next >= 0) startTransition(() => setContexts([...contexts].fill(wanted, next, next + AT_A_TIME)));
  }, [contexts, wanted]);
  return contexts;
}

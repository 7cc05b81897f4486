import { useQueryClient } from '@tanstack/react-query';
import { Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import type { ComponentType } from 'react';
import { Providers } from '@/shell/Providers';

/** A refused query shows its error at once: tests need not wait for a second try. */
function Pages() {
  const cache = useQueryClient();
  const { queries } = cache.getDefaultOptions();
  cache.setDefaultOptions({ queries: { ...queries, retry: false } });
  return <Stack screenOptions={{ headerShown: false }} />;
}

const Root = () => (
  <Providers>
    <Pages />
  </Providers>
);

/** Opens a path among some pages, named as in src/routes, with real navigation between them. Find things through expo-router's `screen`. */
export const renderPages = (pages: Record<string, ComponentType>, path: string) =>
  renderRouter({ _layout: Root, ...pages }, { initialUrl: path });

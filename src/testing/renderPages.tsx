import { useQueryClient } from '@tanstack/react-query';
import { Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import type { ComponentType } from 'react';
import { Providers } from '@/shell/Providers';

/** Turns off the retries of queries, so that a failed query shows its error at once. */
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

/** Opens a path with real navigation between the given pages. Name the pages as in src/routes. */
export const renderPages = (pages: Record<string, ComponentType>, path: string) =>
  renderRouter({ _layout: Root, ...pages }, { initialUrl: path });

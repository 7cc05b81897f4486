import type { ComponentType, ReactElement } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { renderPages } from './renderPages';
import { signIn } from './signIn';

type Options = {
  /** Who is signed in; null for nobody. */
  as?: string | null;
  /** Where the screen stands, with its parameters. */
  path?: string;
  /** Other pages that the test goes on to, named as in src/routes. Without them they are empty. */
  routes?: Record<string, ComponentType>;
};

/** Opens one screen as the app would: signed in to the tests' sample shop, among the app's own providers. */
export async function renderScreen(screen: ReactElement, { as = 'owner@melati.test', path = '/', routes }: Options = {}) {
  if (as) await signIn(as);
  else await useAuthStore.getState().logout();
  const name = path.split('?')[0].slice(1) || 'index';
  return renderPages({ '[...other]': () => null, [name]: () => screen, ...routes }, path);
}

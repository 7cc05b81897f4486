import type { ComponentType, ReactElement } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { renderPages } from './renderPages';
import { signIn } from './signIn';

type Options = {
  /** The e-mail address of the signed-in user, or null for none. */
  as?: string | null;
  /** The path of the screen, with its parameters. */
  path?: string;
  /** Other pages that the test opens, named as in src/routes. All other pages are empty. */
  routes?: Record<string, ComponentType>;
};

/** Opens one screen with the app's providers. By default, an owner is signed in to the sample shop. */
export async function renderScreen(screen: ReactElement, { as = 'owner@melati.test', path = '/', routes }: Options = {}) {
  if (as) await signIn(as);
  else await useAuthStore.getState().logout();
  const name = path.split('?')[0].slice(1) || 'index';
  return renderPages({ '[...other]': () => null, [name]: () => screen, ...routes }, path);
}

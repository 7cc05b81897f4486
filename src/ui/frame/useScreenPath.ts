import { useRoutePath } from 'expo-router';

/** A path as the route table knows it: no query, no route groups, no slash at its end. */
export function screenPathOf(path = '/'): string {
  const bare = path
    .split('?')[0]
    .replace(/\/\([^/]*\)/g, '')
    .replace(/\/+$/, '');
  return bare.startsWith('/') ? bare : `/${bare}`;
}

/** The path of the page that asks, which also stands while another page lies over it or slides away. */
export const useScreenPath = (): string => screenPathOf(useRoutePath());

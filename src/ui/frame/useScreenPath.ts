import { useRoutePath } from 'expo-router';

/** Returns the path as in the route table: without query, route groups and final slash. */
export function screenPathOf(path = '/'): string {
  const cleanPath = path
    .split('?')[0]
    .replace(/\/\([^/]*\)/g, '')
    .replace(/\/+$/, '');
  return cleanPath.startsWith('/') ? cleanPath : `/${cleanPath}`;
}

/** Returns the path of the calling page, even while another page covers it. */
export const useScreenPath = (): string => screenPathOf(useRoutePath());

const SIGN_IN = ['/login', '/register', '/forgot-password', '/impersonate'];
const WITH_TOKEN = ['/reset-password', '/resend-verification', '/email-verification'];

/** In development, the gallery needs no sign-in. */
const OPEN = __DEV__ ? ['/gallery'] : [];

/**
 * Returns the page that must open instead of this path, or undefined if the path may open. Does not check the role of the user.
 */
export function redirectFor(path: string, signedIn: boolean): '/' | '/login' | undefined {
  const signsIn = SIGN_IN.includes(path);
  if (signedIn) return signsIn ? '/' : undefined;
  const hasToken = WITH_TOKEN.some((open) => path === open || path.startsWith(`${open}/`));
  return signsIn || hasToken || OPEN.includes(path) ? undefined : '/login';
}

const SIGN_IN = ['/login', '/register', '/forgot-password', '/impersonate'];
const WITH_TOKEN = ['/reset-password', '/resend-verification', '/email-verification'];

/** Open to all: the gallery of the kit, in development. */
const OPEN = __DEV__ ? ['/gallery'] : [];

/** Where someone must go instead of this path, if anywhere. */
export function redirectFor(path: string, signedIn: boolean): '/' | '/login' | undefined {
  const signsIn = SIGN_IN.includes(path);
  if (signedIn) return signsIn ? '/' : undefined;
  const hasToken = WITH_TOKEN.some((open) => path === open || path.startsWith(`${open}/`));
  return signsIn || hasToken || OPEN.includes(path) ? undefined : '/login';
}

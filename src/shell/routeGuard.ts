const SIGN_IN_PATHS = ['/login', '/register', '/forgot-password', '/impersonate'];
const TOKEN_PATHS = ['/reset-password', '/resend-verification', '/email-verification'];

/** In development, the gallery needs no sign-in. */
const OPEN_PATHS = __DEV__ ? ['/gallery'] : [];

/** Does not check the role of the user. */
export function redirectFor(path: string, signedIn: boolean): '/' | '/login' | undefined {
  const isSignInPath = SIGN_IN_PATHS.includes(path);
  if (signedIn) return isSignInPath ? '/' : undefined;
  const hasToken = TOKEN_PATHS.some((tokenPath) => path === tokenPath || path.startsWith(`${tokenPath}/`));
  return isSignInPath || hasToken || OPEN_PATHS.includes(path) ? undefined : '/login';
}

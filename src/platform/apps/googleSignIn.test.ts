/*
 * Checks which outcomes of the Google sign-in become a token, null or an error, with the library
 * replaced by a fake. Each test sets what `signIn` gives back, and the sign-out before it fails
 * each time.
 */
import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { getGoogleIdToken } from './googleSignIn';

// Jest moves this call above the imports, so the fake is also what the dynamic import in
// `getGoogleIdToken` receives.
jest.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: { configure: jest.fn(), hasPlayServices: jest.fn(), signOut: jest.fn(), signIn: jest.fn() },
  isErrorWithCode: (error: object) => 'code' in error,
  statusCodes: { SIGN_IN_CANCELLED: '12501', IN_PROGRESS: 'ASYNC_OP_IN_PROGRESS' },
}));

const failure = (code: string) => Object.assign(new Error(code), { code });
const signIn = GoogleSignin.signIn as jest.Mock;

// In all tests, the sign-out fails, as it does if the last account is no longer on the phone. The user can still sign in.
beforeEach(() => void (GoogleSignin.signOut as jest.Mock).mockRejectedValue(failure('SIGN_IN_REQUIRED')));

// A cancelled sign-in can arrive in two ways, as a result of type 'cancelled' or as a rejection
// with a code, and both must give null.
test.each([
  ['the token of the chosen account', () => signIn.mockResolvedValue({ type: 'success', data: { idToken: 'token' } }), 'token'],
  ['null if the user closes the account chooser', () => signIn.mockResolvedValue({ type: 'cancelled', data: null }), null],
  ['null if the user cancels the sign-in', () => signIn.mockRejectedValue(failure('12501')), null],
  ['null if a sign-in is already in progress', () => signIn.mockRejectedValue(failure('ASYNC_OP_IN_PROGRESS')), null],
])('the Google sign-in returns %s', async (_, arrange, token) => {
  arrange();
  expect(await getGoogleIdToken('web-client')).toBe(token);
});

test('the Google sign-in throws any other error, and also if there is no token', async () => {
  // The code '10' is not one of the two cancel codes, so the same error is thrown again.
  signIn.mockRejectedValue(failure('10'));
  await expect(getGoogleIdToken('web-client')).rejects.toThrow('10');
  // The missing token raises an error inside the `try` block. It has no `code`, so the `catch`
  // block passes it on and does not turn it into null.
  signIn.mockResolvedValue({ type: 'success', data: { idToken: null } });
  await expect(getGoogleIdToken('web-client')).rejects.toThrow('Google returned no ID token');
});

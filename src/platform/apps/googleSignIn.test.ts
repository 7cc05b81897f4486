import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { getGoogleIdToken } from './googleSignIn';

jest.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: { configure: jest.fn(), hasPlayServices: jest.fn(), signOut: jest.fn(), signIn: jest.fn() },
  isErrorWithCode: (error: object) => 'code' in error,
  statusCodes: { SIGN_IN_CANCELLED: '12501', IN_PROGRESS: 'ASYNC_OP_IN_PROGRESS' },
}));

const failure = (code: string) => Object.assign(new Error(code), { code });
const signIn = GoogleSignin.signIn as jest.Mock;

// The account of the last time may be gone already: that is no reason to stop.
beforeEach(() => void (GoogleSignin.signOut as jest.Mock).mockRejectedValue(failure('SIGN_IN_REQUIRED')));

test.each([
  ['an account', () => signIn.mockResolvedValue({ type: 'success', data: { idToken: 'token' } }), 'token'],
  ['a closed chooser', () => signIn.mockResolvedValue({ type: 'cancelled', data: null }), null],
  ['a cancelled sign-in', () => signIn.mockRejectedValue(failure('12501')), null],
  ['a second tap', () => signIn.mockRejectedValue(failure('ASYNC_OP_IN_PROGRESS')), null],
])('%s', async (_, arrange, token) => {
  arrange();
  expect(await getGoogleIdToken('web-client')).toBe(token);
});

test('anything else fails', async () => {
  signIn.mockRejectedValue(failure('10'));
  await expect(getGoogleIdToken('web-client')).rejects.toThrow('10');
  signIn.mockResolvedValue({ type: 'success', data: { idToken: null } });
  await expect(getGoogleIdToken('web-client')).rejects.toThrow('Google returned no ID token');
});

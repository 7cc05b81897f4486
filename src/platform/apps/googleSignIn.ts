/** Works only in a build that is signed with the key registered at Google. */
export async function getGoogleIdToken(webClientId: string): Promise<string | null> {
  const { GoogleSignin, isErrorWithCode, statusCodes } = await import('@react-native-google-signin/google-signin');
  GoogleSignin.configure({ webClientId });
  await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  // Without a sign-out, Google would use the last account without asking.
  await GoogleSignin.signOut().catch(() => {});
  try {
    const result = await GoogleSignin.signIn();
    if (result.type !== 'success') return null;
    if (!result.data.idToken) throw new Error('Google returned no ID token');
    return result.data.idToken;
  } catch (error) {
    const cancelCodes: string[] = [statusCodes.SIGN_IN_CANCELLED, statusCodes.IN_PROGRESS];
    if (isErrorWithCode(error) && cancelCodes.includes(error.code)) return null;
    throw error;
  }
}

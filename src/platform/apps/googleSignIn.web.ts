/** The phone's account chooser comes with Google Play services, which a browser does not have. */
export async function getGoogleIdToken(_webClientId: string): Promise<string | null> {
  throw Object.assign(new Error('No Google Play services in a browser'), { code: 'PLAY_SERVICES_NOT_AVAILABLE' });
}

/** The account chooser is a part of Google Play services, which browsers do not have. */
export async function getGoogleIdToken(_webClientId: string): Promise<string | null> {
  throw Object.assign(new Error('No Google Play services in a browser'), { code: 'PLAY_SERVICES_NOT_AVAILABLE' });
}

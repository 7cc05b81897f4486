/** Returns the position of the device, or null if the user does not allow it. */
export async function currentPosition(): Promise<{ latitude: number; longitude: number } | null> {
  const { requestForegroundPermissionsAsync, getCurrentPositionAsync, Accuracy } = await import('expo-location');
  if (!(await requestForegroundPermissionsAsync()).granted) return null;
  return (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced })).coords;
}

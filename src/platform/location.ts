export async function currentPosition(): Promise<{ latitude: number; longitude: number } | null> {
  const { requestForegroundPermissionsAsync, getCurrentPositionAsync, Accuracy } = await import('expo-location');
  if (!(await requestForegroundPermissionsAsync()).granted) return null;
  return (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced })).coords;
}

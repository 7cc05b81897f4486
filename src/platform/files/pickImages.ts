import type { ImagePickerAsset, ImagePickerOptions } from 'expo-image-picker';

export type PickedImage = Pick<ImagePickerAsset, 'uri' | 'fileName' | 'mimeType' | 'base64'>;

export async function pickImages(options: Omit<ImagePickerOptions, 'mediaTypes'>): Promise<PickedImage[]> {
  const { launchImageLibraryAsync } = await import('expo-image-picker');
  const picked = await launchImageLibraryAsync({ ...options, mediaTypes: 'images' });
  return picked.assets ?? [];
}

export async function mayPickImages(): Promise<boolean> {
  const { requestMediaLibraryPermissionsAsync } = await import('expo-image-picker');
  return (await requestMediaLibraryPermissionsAsync()).granted;
}

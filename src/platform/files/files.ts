import { File } from 'expo-file-system';

export type LocalFile = { uri: string; name: string; type: string };

export async function toFormPart({ uri, name, type }: LocalFile): Promise<Blob> {
  const content = await new File(uri).bytes();
  // Expo's `fetch` reads only these three fields. A real `Blob` has no name.
  return { name, type, bytes: async () => content } as unknown as Blob;
}

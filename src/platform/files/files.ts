import { File } from 'expo-file-system';

/** A file on this device, as pickers hand it over. */
export type LocalFile = { uri: string; name: string; type: string };

/** A file as a part of a form that `fetch` sends. */
export async function toFormPart({ uri, name, type }: LocalFile): Promise<Blob> {
  const content = await new File(uri).bytes();
  // Expo's fetch reads nothing but these three; a real Blob could not carry the name.
  return { name, type, bytes: async () => content } as unknown as Blob;
}

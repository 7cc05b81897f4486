import { Share } from 'react-native';

/** Opens the phone's share sheet with a text. The result is "shared" even if the user closes the sheet. */
export async function copyText(message: string): Promise<'shared' | 'failed'> {
  try {
    await Share.share({ message });
    return 'shared';
  } catch {
    return 'failed';
  }
}

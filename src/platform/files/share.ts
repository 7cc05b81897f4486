import { Share } from 'react-native';

/** Hands a text to the phone's share sheet. What the person then does with it is theirs: closing the sheet is no failure. */
export async function copyText(message: string): Promise<'shared' | 'failed'> {
  try {
    await Share.share({ message });
    return 'shared';
  } catch {
    return 'failed';
  }
}

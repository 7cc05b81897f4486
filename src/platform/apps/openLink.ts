import { Linking } from 'react-native';

/** Links come from records that others wrote: any other kind could run a script or start whichever app it names. */
const ALLOWED = /^(https?:\/\/|mailto:|tel:)/i;

/** Each wallet has a scheme of its own. These few are no app's: they run scripts or reach into the device. */
const OF_AN_APP = /^(?!(javascript|vbscript|data|blob|file|content|intent|android-app|about):)[a-z][a-z\d+.-]*:\/\//i;

/**
 * Hands a web, mail or phone link to the app for it; with `apps`, also an app's own link, as a payment gateway gives them.
 * False when it is none of these, or no app takes it.
 */
export async function openLink(address: string | null | undefined, { apps = false } = {}): Promise<boolean> {
  const link = address?.trim() ?? '';
  if (!ALLOWED.test(link) && !(apps && OF_AN_APP.test(link))) return false;
  try {
    await Linking.openURL(link);
    return true;
  } catch {
    return false;
  }
}

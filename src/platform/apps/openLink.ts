import { Linking } from 'react-native';

/** Other people wrote the links in records. Any other kind of link could run a script or start any app. */
const ALLOWED = /^(https?:\/\/|mailto:|tel:)/i;

/**
 * Each wallet app has its own scheme. The schemes listed here do not belong to an app: they run scripts or read files of the
 * phone.
 */
const OF_AN_APP = /^(?!(javascript|vbscript|data|blob|file|content|intent|android-app|about):)[a-z][a-z\d+.-]*:\/\//i;

/**
 * Opens a web, mail or phone link in the right app. With `apps`, also opens links such as "wallet://pay", because payment
 * providers use them. Resolves to false if the link is of another kind or no app can open it.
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

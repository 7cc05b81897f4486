import { Linking } from 'react-native';

/** The kinds of links that are safe to open. A link of another kind could run a script or start any app. */
const SAFE_LINK = /^(https?:\/\/|mailto:|tel:)/i;

/** A link to an app, such as "wallet://pay". The excluded schemes are unsafe or belong to no app. */
const APP_LINK = /^(?!(javascript|vbscript|data|blob|file|content|intent|android-app|about):)[a-z][a-z\d+.-]*:\/\//i;

/** Set `apps` to open links such as "wallet://pay" too. */
export async function openLink(address: string | null | undefined, { apps = false } = {}): Promise<boolean> {
  const link = address?.trim() ?? '';
  if (!SAFE_LINK.test(link) && !(apps && APP_LINK.test(link))) return false;
  try {
    await Linking.openURL(link);
    return true;
  } catch {
    return false;
  }
}

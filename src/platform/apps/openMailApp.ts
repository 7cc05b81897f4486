import { Linking } from 'react-native';

/** Tries to open Gmail, and then the phone's own mail app. */
export const openMailApp = (): Promise<void> =>
  Linking.openURL('googlegmail://')
    .catch(() => Linking.openURL('mailto:'))
    .catch(() => {});

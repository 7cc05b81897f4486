import { Linking } from 'react-native';

export const openMailApp = (): Promise<void> =>
  Linking.openURL('googlegmail://')
    .catch(() => Linking.openURL('mailto:'))
    .catch(() => {});

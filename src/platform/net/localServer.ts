import Constants from 'expo-constants';

/**
 * Returns the address of the development server, for a build that names no back end. This server runs on the same computer as the
 * bundler. In an emulator, this computer has the address 10.0.2.2.
 */
export function localServer(): string {
  const host = Constants.expoConfig?.hostUri?.split(':')[0];
  return `http://${host || '10.0.2.2'}:${process.env.EXPO_PUBLIC_SHOP_PORT ?? 4100}/`;
}

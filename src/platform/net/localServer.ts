import Constants from 'expo-constants';

/**
 * The server of development, where the build names none: the computer that serves the bundle, or, from an emulator, the
 * computer it runs on.
 */
export function localServer(): string {
  const host = Constants.expoConfig?.hostUri?.split(':')[0];
  return `http://${host || '10.0.2.2'}:${process.env.EXPO_PUBLIC_SHOP_PORT ?? 4100}/`;
}

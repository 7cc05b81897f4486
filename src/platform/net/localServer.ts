import Constants from 'expo-constants';

/**
 * Returns the address of the sample shop, which replaces the back end during development. The sample shop runs on the same
 * computer as the bundler. An Android emulator reaches this computer at 10.0.2.2.
 */
export function localServer(): string {
  const host = Constants.expoConfig?.hostUri?.split(':')[0];
  return `http://${host || '10.0.2.2'}:${process.env.EXPO_PUBLIC_SHOP_PORT ?? 4100}/`;
}

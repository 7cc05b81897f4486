import Constants from 'expo-constants';

/**
 * The server during development, if the build names none: the computer that runs the bundler. 10.0.2.2 is that computer as seen
 * from an emulator.
 */
export function localServer(): string {
  const host = Constants.expoConfig?.hostUri?.split(':')[0];
  return `http://${host || '10.0.2.2'}:${process.env.EXPO_PUBLIC_SHOP_PORT ?? 4100}/`;
}

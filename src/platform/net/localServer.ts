import Constants from 'expo-constants';

/** Returns the address of the sample shop, which replaces the back end during development. */
export function localServer(): string {
  const bundlerHost = Constants.expoConfig?.hostUri?.split(':')[0];
  // In an Android emulator, 10.0.2.2 is the computer on which the emulator runs.
  return `http://${bundlerHost || '10.0.2.2'}:${process.env.EXPO_PUBLIC_SHOP_PORT ?? 4100}/`;
}

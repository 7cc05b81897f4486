/*
 * Sends visitors of this route straight to the shop tab.
 */
import { Redirect } from 'expo-router';

export default function StorefrontScreen() {
  return <Redirect href="/shop" />;
}

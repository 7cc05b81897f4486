/*
 * Sends visitors of this route straight to the apps page.
 */
import { Redirect } from 'expo-router';

export default function ExploreScreen() {
  return <Redirect href="/apps" />;
}

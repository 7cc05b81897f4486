import { useLocalSearchParams } from 'expo-router';

/** Returns the token from the path or the query of the link that opened this page. Ignores all tokens after the first. */
export function useLinkToken(): string {
  const { token = '' } = useLocalSearchParams<{ token?: string | string[] }>();
  return [token].flat()[0];
}

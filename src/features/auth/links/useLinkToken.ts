import { useLocalSearchParams } from 'expo-router';

/** The token of the link that opened this page, from its path or its "token" parameter. If there are several, the first one. */
export function useLinkToken(): string {
  const { token = '' } = useLocalSearchParams<{ token?: string | string[] }>();
  return [token].flat()[0];
}

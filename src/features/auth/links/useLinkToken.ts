import { useLocalSearchParams } from 'expo-router';

/** The token of the link that opened this page: the end of its path, or its "token" parameter. The first, if there are more. */
export function useLinkToken(): string {
  const { token = '' } = useLocalSearchParams<{ token?: string | string[] }>();
  return [token].flat()[0];
}

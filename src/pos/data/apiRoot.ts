import Constants from 'expo-constants';
import { baseAddress } from '@/lib/net/http';
import { localServer } from '@/platform/net/localServer';
import { getPosHost } from '@/pos/host/bridge';

/** The address from the build. It must use HTTPS, because the till sends the tokens of its staff. */
export function builtIn(): string {
  const built = baseAddress(Constants.expoConfig?.extra?.baseApiUrl);
  return built.startsWith('https://') ? built : localServer();
}

export default {
  /** The start of all the till's addresses. Ends with "/". A getter, because the host registers after this module has loaded. */
  get API_URL(): string {
    return baseAddress(getPosHost()?.apiUrl) || builtIn();
  },
};

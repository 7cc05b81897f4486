import Constants from 'expo-constants';
import { baseAddress } from '@/lib/net/http';
import { localServer } from '@/platform/net/localServer';
import { getPosHost } from '@/pos/host/bridge';

/** Returns the address from the build if it has HTTPS, because tokens are sent there. Otherwise returns the local server. */
export function builtInAddress(): string {
  const built = baseAddress(Constants.expoConfig?.extra?.baseApiUrl);
  return built.startsWith('https://') ? built : localServer();
}

export default {
  /** The start of all addresses, with "/" at its end. A getter, because tests set the host later. */
  get API_URL(): string {
    return baseAddress(getPosHost()?.apiUrl) || builtInAddress();
  },
};

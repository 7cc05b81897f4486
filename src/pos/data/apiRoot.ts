import Constants from 'expo-constants';
import { baseAddress } from '@/lib/net/http';
import { localServer } from '@/platform/net/localServer';
import { getPosHost } from '@/pos/host/bridge';

/** The build's own server. A till on a counter carries tokens of its staff: it speaks to no remote server unencrypted. */
export function builtIn(): string {
  const built = baseAddress(Constants.expoConfig?.extra?.baseApiUrl);
  return built.startsWith('https://') ? built : localServer();
}

export default {
  /** Where every path of the till begins; ends with "/". Asked for late, so that the host may register first. */
  get API_URL(): string {
    return baseAddress(getPosHost()?.apiUrl) || builtIn();
  },
};

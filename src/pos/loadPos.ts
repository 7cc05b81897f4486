import type { ComponentType } from 'react';
import { type PosHost, setPosHost } from './host/bridge';

let loading: Promise<ComponentType> | undefined;

/** Loads the till once. After a failure, the next call tries again. */
export function loadPos(host: PosHost): Promise<ComponentType> {
  if (!loading) {
    setPosHost(host);
    loading = import('@/pos/root/Page').then(({ Page }) => Page);
    loading.catch(() => {
      loading = undefined;
    });
  }
  return loading;
}

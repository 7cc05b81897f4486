import type { ComponentType } from 'react';
import { type PosHost, setPosHost } from './host/bridge';

let loading: Promise<ComponentType> | undefined;

/** Brings the till itself, once for as long as the app runs. A load that fails may be tried again. */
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

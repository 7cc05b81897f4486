import { create } from 'zustand';

/** While `busy` is true, a layer dims the whole till and blocks all taps. */
export const useBusyLayer = create(() => ({ busy: false }));

export const setLoader = (busy: boolean) => useBusyLayer.setState({ busy });

import { create } from 'zustand';

/** Screens that wait for the server may dim the whole till meanwhile. */
export const useBusyLayer = create(() => ({ busy: false }));

export const setLoader = (busy: boolean) => useBusyLayer.setState({ busy });

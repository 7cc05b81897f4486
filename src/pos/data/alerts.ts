import { showAlert } from '@/platform/alert';
import { showToast } from '@/platform/toast';
import { translateText } from '@/pos/phrases/translate';
import { useGlobalStore } from './globalState';
import type { PosReply, PosRequestError } from './request';

/** Boxes of the system are no elements of the till: their texts are put into its language here. */
const inLanguage = <T>(text: T): T => translateText(text, useGlobalStore.getState().state.language);

type Failure = Pick<PosRequestError, 'response'> & { message?: string };

export const PosAlerts = {
  error: (message: string, title = 'Something went wrong') => showAlert(inLanguage(title), inLanguage(message)),
  /** Without a title, the message takes its place. */
  info: (message: string, title?: string) =>
    title ? showAlert(inLanguage(title), inLanguage(message)) : showAlert(inLanguage(message)),
  /** What to tell about a request, out of what `posFetch` handed to its callback. */
  apiErrorMessage: (
    reply?: PosReply | null,
    error?: Failure | null,
    fallback = 'Please check your connection and try again.',
  ): string => reply?.message || error?.response?.data?.message || error?.message || fallback,
  /** The back end has said no, and would again. Anything else may be tried again later. */
  isServerRejection: (error?: Failure | null): boolean => {
    const status = error?.response?.status ?? 0;
    return status >= 400 && status < 500 && ![401, 408, 429].includes(status);
  },
};

export const showShortToast = (value: unknown) => showToast(String(inLanguage(value)));
